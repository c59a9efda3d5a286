// The framework's facade: every folder publishes its classes under the short names that game code uses.
export * from './core';
export * from './data';
export * from './math';
export * from './render';
export * from './res';
