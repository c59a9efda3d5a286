export { ClassRegistry } from './class-registry';
export { Clock } from './clock';
export { EventDispatcher } from './event-dispatcher';
export { Frame } from './frame';
export type * from './interfaces';
export * from './math';
export { Page } from './page';
export { classes, clock, frame, page, storage } from './runtime';
export { Storage, type TextStore } from './storage';
