import { expect, test } from 'vitest';
import { loadScene, Scene2D } from '../../display';
import { classes } from '../../engine';
import { GameConfig } from './game-config';
import { registerShells } from './scene-shells';

test.each(['GameScene', 'HomeScene', 'TowerScene'])(
  '%s exists as a plain scene and as a mode, both with the panel',
  (name) => {
    registerShells();
    GameConfig.init();
    const plain = new (classes.find(`ui.${name}UI`) as new () => Scene2D)();
    plain.open();
    loadScene(`${name}.scene`, (mode) => {
      expect(mode).not.toBeInstanceOf(plain.constructor);
      expect(mode?.constructor.name).toBe(`${name}UI`);
      expect([plain, mode].map((scene) => scene?.children.map((child) => child.name))).toEqual([
        ['jsUI'],
        ['jsUI'],
      ]);
    });
    expect(Scene2D.living).toContain(plain);
  },
);
