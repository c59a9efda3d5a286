declare const Game: typeof import('../game');

Game.startGame();

export {};
