// Globals of the page's scripts, for functions that tools run in the page.
declare const Engine: typeof import('../src/engine');
declare const Display: typeof import('../src/display');
declare const Space3D: typeof import('../src/scene3d');
declare const UI: typeof import('../src/ui');
declare const FGUI: typeof import('../src/fgui');
declare const W: typeof import('../src/framework');
declare const Ad: typeof import('../src/ads');
declare const Game: typeof import('../src/game');
/** Plays this many frames at once. Available as soon as a `Player` has started. */
declare let playFrames: (count: number) => void;
