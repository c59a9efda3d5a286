// The scripts' globals, for functions that are handed to the page and run there.
declare const Engine: typeof import('../src/engine');
declare const Display: typeof import('../src/display');
declare const Space3D: typeof import('../src/scene3d');
declare const UI: typeof import('../src/ui');
declare const FGUI: typeof import('../src/fgui');
declare const W: typeof import('../src/framework');
declare const Ad: typeof import('../src/ads');
declare const Game: typeof import('../src/game');
/** Plays so many frames at once; the page has it as soon as a `Player` has started. */
declare let playFrames: (count: number) => void;
