export { type Ease, eases, elasticOut } from './eases';
export { Timeline } from './timeline';
export { Tween } from './tween';
