export { startGame } from './start/start-game';
