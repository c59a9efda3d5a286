export { Utils } from './run/utils';
export { GiftStationUI } from './screens/small/gift-station-ui';
export { startGame } from './start/start-game';
