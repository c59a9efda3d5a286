import type { CameraProps, Quadruple, Triple } from '../../scene3d';
import { HALF_TURN } from '../kit/turns';
import type { Shot } from './shots';

export interface Stage {
  id: number;
  name: string;
  /** Brightness of the ambient light, 0 to 1. */
  ambient: number;
  /** Rotation of the directional light, which shines along its -z axis. */
  sun: Quadruple;
  /** Material of the sky. Without one, the background has the camera's clear colour. */
  sky?: string;
  /** Height of the ground on which figures cast shadows. By default, there are no shadows. */
  ground?: number;
  camera: Pick<CameraProps, 'near'> &
    Partial<Pick<CameraProps, 'orthographic' | 'orthographicVerticalSize'>> & {
      at: Triple;
      rotation: Quadruple;
    };
  shots: Shot[];
}

export const STAGES: readonly Stage[] = [
  {
    id: 30000,
    name: 'SampleScene',
    ambient: 0.7058824,
    sun: [-0.02948035, 0.9041001, 0.4215888, 0.06322083],
    sky: 'sky',
    ground: 0,
    camera: {
      near: 3,
      at: [0, 21.16001, -6.5],
      rotation: [0, 0.8788172, 0.4771587, 0],
    },
    shots: [
      // Camera behind the running crowd.
      {
        at: [0, 7.481629, -12.28428],
        rotation: [-0.1564345, 0, 0, -0.9876884],
        near: 3,
        follows: { offset: [4.4, -2.8], distance: 9.97236 },
      },
      // Camera above the merge board and the battle.
      {
        at: [0, 21.16001, -6.5],
        rotation: [-0.4771587, 0, 0, -0.8788172],
        near: 3,
        aims: true,
        follows: { offset: [12.7733, -1.05361], distance: 10 },
      },
      // Camera higher above the crowd. No phase of the game uses it.
      {
        at: [0, 11.38424, -13.30356],
        rotation: [-0.2546019, 0, 0, -0.967046],
        near: 0.3,
        follows: { offset: [6.46, -4.6], distance: 10 },
      },
    ],
  },
  {
    id: 40000,
    name: 'war',
    ambient: 0.7058824,
    sun: [0.25, 0.75, 0.4330127, -0.4330127],
    sky: 'sky',
    ground: 0,
    camera: {
      near: 3,
      at: [0, 24.222, -16.473],
      rotation: [0, 0.9366722, 0.3502074, 0],
    },
    shots: [
      // Camera low behind the hero, until the player starts the level.
      {
        at: [0, 2.090842, -5.954597],
        rotation: [-0.04361941, 0, 0, -0.9990483],
        near: 3,
        aims: true,
        follows: { offset: [0.66, 10.4], distance: 16.41707 },
      },
      // Camera above the rooms.
      {
        at: [0, 24.222, -16.473],
        rotation: [-0.3502074, 0, 0, -0.9366722],
        near: 3,
        follows: { offset: [17.66141, -8.9259], distance: 10 },
      },
    ],
  },
  {
    id: 60000,
    name: 'tower',
    ambient: 0.7843137,
    sun: [-0.3853154, -0.1825282, -0.07804317, 0.9011796],
    camera: {
      near: 0.3,
      orthographic: true,
      orthographicVerticalSize: 6,
      at: [3.4, 2, 4.45],
      rotation: [0, 0, 0, 1],
    },
    shots: [
      // Three cameras that each show two neighbouring towers.
      { at: [0, 2, 4.45], rotation: HALF_TURN, near: 0.3, halfHeight: 3.1 },
      { at: [1.7, 2, 4.45], rotation: HALF_TURN, near: 0.3, halfHeight: 3 },
      { at: [3.4, 2, 4.45], rotation: HALF_TURN, near: 0.3, halfHeight: 3 },
      // Camera close to the hero after a win.
      {
        at: [-1.078, 1.35, 14.3],
        rotation: HALF_TURN,
        near: 1,
        halfHeight: 1.5,
        follows: { offset: [0.35, 5], distance: 10, stiff: true },
      },
    ],
  },
];
