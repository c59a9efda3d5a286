import type { TrackRow } from './track-row';

/**
 * All tracks, starting with track 1. Add new ones at the end; `tables/home-levels.ts` assigns them to levels.
 *
 * - `track`: pieces with their distance from the start, the operations of gates, and "at x" for pieces without a default x.
 * - `enemies`: groups with the distances of their first and last enemy from the start, and the number of enemies in brackets.
 * - `gates` (pairs + single ones), `obstacles` and `kinds` (enemies per merge level) repeat the totals, to catch typos.
 */
export const TRACKS: readonly TrackRow[] = [
  {
    finish: 160.2,
    gates: '4+0',
    obstacles: 0,
    kinds: '20/2/1/1/0/0/1/1',
    track: '16.6 pair +3 x2; 51.1 pair +5 -3; 59.89 pickup at -2.1; 96.9 pair /2 +3; 128.3 pair -5 +3',
  },
  {
    finish: 160.2,
    gates: '2+2',
    obstacles: 2,
    kinds: '24/0/0/0/0/0/1/1',
    track:
      '11.83 gate +5 at 2.6; 42.31 pair +10 -5; 69.24 gate /2 at -2.6; 81.45 pickup at -2.1; ' +
      '108.1 horizontalobstacle_2 at -4.2; 122.39 pair +10 +5; 146.5 moving_spike_1',
    enemies: '25.9-28 (5); 55.5-61 (9); 83.4-93.3 (8); 131.6-134.1 (4)',
  },
  {
    finish: 160.2,
    gates: '3+1',
    obstacles: 2,
    kinds: '23/0/1/0/0/0/1/1',
    track:
      '11.83 gate +5 at 2.6; 40.5 pair +10 /2; 77.8 pair +5 +10; 95.93 pickup at 0; ' +
      '114.73 horizontalobstacle at 3; 136.7 pair +5 -10; 149.57 saw at -2',
    enemies: '25.9-28 (5); 57.7-63.2 (9); 88.3-90.3 (2); 99.8-108.9 (6); 122.9-125.4 (4)',
  },
  {
    finish: 160.2,
    gates: '2+2',
    obstacles: 5,
    kinds: '26/1/0/1/0/0/1/1',
    track:
      '11.83 gate +5 at 2.6; 22.08 saw at 2.8; 39.71 pair +10 -5; 51.76 pickup at 2; ' +
      '65.72 spikeobstacle at 3.2; 72.93 gate x2 at -2.6; 79.7 horizontalobstacle_2 at 4.6; ' +
      '100.31 horizontalobstacle at -2.8; 120.09 pair +10 /2; 145 moving_spike_1',
    enemies: '25.9-28 (5); 43.7-46.6 (4); 55.5-57.7 (4); 89.4-92.2 (4); 107.5-109.3 (4); 134.7-142.4 (9)',
  },
  {
    finish: 160.2,
    gates: '3+1',
    obstacles: 4,
    kinds: '19/2/1/1/0/0/4/2',
    track:
      '11.82 pair +10 -5; 32.49 moving_saw_1; 56.55 gate +5 at 2.6; 68.12 moving_spike_1; ' +
      '80.48 pickup at -2.1; 88.24 spikeobstacle at 3.2; 104.99 pair /2 +5; ' +
      '128.84 horizontalobstacle at 2.7; 141.25 pair +10 -5',
    enemies: '19.1-21.2 (3); 37.4-48.8 (8); 62.5 (1); 73.5-98.7 (9); 111.5-118.7 (8)',
  },
  {
    finish: 160.2,
    gates: '3+1',
    obstacles: 4,
    kinds: '19/1/0/1/1/2/2/2',
    track:
      '11.82 pair +10 x5; 55.32 gate +5 at -2.6; 55.46 horizontalobstacle_2 at 4.7; ' +
      '70.7 pickup at -2.2; 78.81 horizontalobstacle at 3; 89.17 moving_saw_1; 104.99 pair +10 x2; ' +
      '120.53 horizontalobstacle at -0.1; 130.68 pair -5 x2',
    enemies:
      '25.9-28 (5); 38.6-42.9 (5); 62.5-63.4 (2); 72.8-82.5 (3); 94.9-98.7 (6); 115.1 (1); ' +
      '139.4-146.4 (6)',
  },
  {
    finish: 170.77,
    gates: '3+2',
    obstacles: 4,
    kinds: '26/0/3/2/0/0/1/2',
    track:
      '11.83 gate +10 at -2.5; 41.83 pair -5 x2; 62 horizontalobstacle_2 at 4.6; ' +
      '71.71 pickup at 2; 84.25 pair +5 -10; 104.69 spikeobstacle at 2.9; 104.78 gate +10 at -2.5; ' +
      '123.84 moving_spike_1; 133.8 saw at -0.7; 145.16 pair -5 /2',
    enemies: '24.1-29.1 (7); 52.4-59 (7); 70.4-75.8 (6); 94.9-98 (5); 110.6-118.3 (5); 130.5-137.5 (4)',
  },
  {
    finish: 170.77,
    gates: '3+3',
    obstacles: 3,
    kinds: '24/1/2/2/0/0/1/0',
    track:
      '11.83 gate +10 at 2.4; 40.24 pair +10 x3; 63.13 saw at 2.8; 82.13 gate +10 at -2.6; ' +
      '90.49 pickup at -2.1; 104.69 spikeobstacle at -2.9; 104.78 gate -5 at 2.5; ' +
      '128.3 pair +5 /2; 137.99 saw at -0.1; 149.2 pair -5 /5',
    enemies: '19.1-28.8 (7); 46-52.5 (4); 70.4-75.8 (6); 94.9-98.7 (6); 110.6-118.3 (5); 156.8-158.8 (2)',
  },
  {
    finish: 170.77,
    gates: '3+2',
    obstacles: 3,
    kinds: '19/1/4/0/1/1/3/0',
    track:
      '13.16 pair +10 x5; 39.4 gate +5 at 2.5; 46.45 pickup at -2; 63.5 pair +5 +2; ' +
      '85.56 horizontalobstacle_2 at 4.6; 104.78 gate -10 at 2.5; 129.6 saw at -0.3; ' +
      '145.16 pair -5 /2; 155.7 spikeobstacle at -3',
    enemies:
      '21.6-31.8 (6); 50-54 (3); 70.4-75.8 (5); 94.9-100.6 (5); 116-118.3 (3); 134.8-140.1 (3); ' +
      '151.7-158.8 (4)',
  },
  {
    finish: 170.77,
    gates: '3+2',
    obstacles: 5,
    kinds: '11/2/5/1/1/4/2/0',
    track:
      '13.16 pair +10 x2; 41.7 gate -5 at 2.7; 58.94 pickup at -2.1; 59.66 saw at 2.6; ' +
      '78.44 pair +5 x2; 104.78 gate +10 at 2.5; 115.63 horizontalobstacle at -2.9; ' +
      '125.4 moving_spike_1; 133.8 saw at -2; 145.16 pair /2 +10; 155.17 saw at -0.5',
    enemies:
      '25.3-32 (5); 41.3-55.6 (4); 65.9-70.4 (3); 84.2-87.3 (3); 97.2-98.2 (2); 110.6-118 (3); ' +
      '137.5 (1); 151.7-164.4 (5)',
  },
  {
    finish: 190.25,
    gates: '3+2',
    obstacles: 3,
    kinds: '19/6/5/2/2/2/1/1',
    track:
      '11.78 gate +10 at 2.5; 35.19 top_silindir at -0.2; 51.3 pair +5 x2; 60.09 pickup at 0; ' +
      '93 pair +5 x2; 121.5 gate +10 at 2.5; 145.2 horizontalobstacle at 2.8; 155.3 saw at -2; ' +
      '167.6 pair /2 -10',
    enemies:
      '18.9-24.2 (3); 43.7-45.7 (3); 65.9-70 (6); 79.7-84 (3); 98.2-118.3 (7); 130.3-139.7 (8); ' +
      '151.7-158.8 (4); 176.1-179.6 (4)',
  },
  {
    finish: 190.25,
    gates: '3+2',
    obstacles: 5,
    kinds: '20/3/4/1/2/1/1/0',
    track:
      '12.3 spikeobstacle at -3; 23.59 top_silindir at 2; 37.46 pair +10 x5; 60.68 pair +5 x2; ' +
      '76.44 pickup at 0; 82.35 gate -10 at -2.3; 104.53 gate +5 at 2.6; ' +
      '104.77 horizontalobstacle_2 at -4.2; 129.97 moving_spike_1; 166.4 pair x2 +10; ' +
      '179.59 saw at 3',
    enemies:
      '18.9-28.5 (4); 43.2-52.4 (4); 65.9-70 (6); 91.7-97.2 (3); 115-123.5 (5); 135.1-142.3 (5); ' +
      '152.1-164.1 (5)',
  },
  {
    finish: 190.25,
    gates: '3+2',
    obstacles: 6,
    kinds: '20/2/6/2/1/0/0/1',
    track:
      '12.17 pair -5 +10; 23 spikeobstacle at -3; 38.21 top_silindir at 3.5; 55.72 pair +5 x2; ' +
      '75.48 saw at 2.3; 78.32 pickup at -2; 86.85 gate +10 at -2.4; 104.38 moving_spike_1; ' +
      '124.05 horizontalobstacle_2 at 4.5; 140.1 gate x2 at 2.3; 155.47 saw at -3; ' +
      '170.2 pair -5 /2',
    enemies:
      '23.7-30.8 (3); 43.2-49.2 (4); 65.3-68.7 (6); 95.2-100 (3); 110.6-118.3 (5); ' +
      '132.4-134.4 (3); 146.1-164.1 (8)',
  },
  {
    finish: 170.77,
    gates: '2+3',
    obstacles: 2,
    kinds: '16/6/5/3/0/0/0/0',
    track:
      '11.83 gate +5 at -2.4; 39.99 pair +10 x2; 63.08 gate +3 at 2.6; ' +
      '80.49 horizontalobstacle_2 at 4.6; 84.19 pickup at -2; 103.4 gate +10 at -2.5; ' +
      '127.15 spikeobstacle at 2.9; 145.16 pair +5 +10',
    enemies:
      '21.6-25.7 (5); 52.6-56 (3); 67.8-74.4 (5); 88.9-94.4 (4); 110.6-120.7 (6); 134.7-140.3 (3); ' +
      '151.7-158.8 (4)',
  },
  {
    finish: 190.25,
    gates: '3+2',
    obstacles: 3,
    kinds: '26/3/2/3/2/0/0/0',
    track:
      '11.83 gate +5 at 2.6; 12.05 spikeobstacle at -2.8; 43.25 pair x5 +10; ' +
      '65.54 top_silindir at 3.4; 81.06 pair +5 /5; 109.17 gate -5 at 2.5; 116.87 pickup at 2.1; ' +
      '134.6 pair x2 +5; 164.5 moving_spike_1',
    enemies:
      '25.9-30.4 (7); 60.4-68.3 (7); 88.3-102.9 (6); 122.9-125.4 (4); 143.8-152.1 (5); ' + '172.7-182.8 (7)',
  },
  {
    finish: 200.16,
    gates: '4+2',
    obstacles: 3,
    kinds: '18/9/5/2/2/3/5/2',
    track:
      '11.82 pair +20 x5; 33.67 top_silindir at -3.3; 51.13 gate -5 at 2.6; ' +
      '67.65 horizontalobstacle_2 at 4.7; 88.5 gate +10 at -2.6; 104.99 pickup at -2.1; ' +
      '120.85 pair /5 /2; 135 spikeobstacle at -0.1 along; 152.7 pair +10 x2; 179.06 pair +10 x2',
    enemies:
      '23.3-27.9 (4); 38.4-46.7 (4); 57-60.5 (6); 73.5-84.6 (6); 94.9-98.5 (5); 108.9-114 (3); ' +
      '130.3-146.9 (7); 158.3-166.2 (6); 185.2-191.3 (5)',
  },
  {
    finish: 160.2,
    gates: '2+2',
    obstacles: 3,
    kinds: '21/0/6/0/2/1/1/1',
    track:
      '11.83 gate +10 at -2.4; 46.04 pair +20 x2; 53.94 top_silindir at 3.5; 79.8 gate +5 at 2.6; ' +
      '103.59 horizontalobstacle at -2.8; 103.75 pickup at 2; 122.39 pair /5 +5; ' +
      '146 moving_spike_1',
    enemies: '23.8-35.3 (8); 50.9-75.1 (7); 87.2-98.7 (7); 108.9-114.3 (5); 128.3-134.1 (5)',
  },
  {
    finish: 160.2,
    gates: '3+1',
    obstacles: 5,
    kinds: '19/3/4/3/0/1/4/2',
    track:
      '11.82 pair +10 x5; 26 top_silindir at 2.9; 42.29 gate +10 at 2.6; 58.35 pickup at 0; ' +
      '68.12 moving_spike_1; 79.7 horizontalobstacle_2 at -4.2; 88.24 spikeobstacle at 3.2; ' +
      '104.99 pair x3 +5; 125.6 moving_saw_1; 144.42 pair /2 +3',
    enemies:
      '18.1-38.3 (8); 48.3-53.5 (6); 61.7-64.6 (3); 73.5 (2); 89.2-98.2 (5); 111.5-118.7 (7); ' +
      '132.7-136.6 (5)',
  },
  {
    finish: 189.75,
    gates: '3+2',
    obstacles: 3,
    kinds: '23/6/1/2/3/1/1/1',
    track:
      '12.17 pair x10 +5; 40.99 pair +5 x2; 58.71 pickup at 2; 80.06 gate +5 at -2.3; ' +
      '104.38 moving_spike_1; 124.05 horizontalobstacle_2 at 4.5; 142.84 gate x2 at 2.3; ' +
      '170.2 pair /2 -10; 178.6 saw at -3',
    enemies: '18.9-32.5 (6); 48.1-54.2 (3); 65.3-72 (6); 84.2-100 (7); 111.7-118 (4); 129-164.1 (12)',
  },
  {
    finish: 200.16,
    gates: '4+2',
    obstacles: 4,
    kinds: '19/7/6/4/4/3/4/3',
    track:
      '11.82 pair +20 x10; 49.82 gate +5 at 2.6; 66.32 pickup at -2.1; ' +
      '66.4 horizontalobstacle at 3; 78.33 gate +10 at -2.6; 90.75 moving_saw_1; ' +
      '106.58 pair +5 /5; 136.1 pair /5 +10; 150.3 moving_spike_1; 176.14 pair -5 /2; ' +
      '192.4 spikeobstacle at -3.1',
    enemies:
      '21.6-30 (10); 39.1-44.1 (3); 53.9-62 (5); 70.1-73.5 (2); 82.1-87.2 (3); 96.1-102.8 (5); ' +
      '113.8-131.7 (8); 140.3-145.2 (5); 157.6-166.2 (4); 182.3-187.5 (5)',
  },
  {
    finish: 160.2,
    gates: '4+0',
    obstacles: 0,
    kinds: '13/1/0/0/0/0/1/1',
    track: '16.6 pair +3 x2; 51.1 pair +2 -3; 78.96 pickup at 2.1; 96.9 pair /2 +3; 128.3 pair -5 +3',
  },
  {
    finish: 160.2,
    gates: '2+2',
    obstacles: 2,
    kinds: '17/0/0/0/0/0/0/0',
    track:
      '11.83 gate +5 at 2.6; 42.31 pair +4 -5; 64.33 pickup at 0; 69.24 gate /2 at -2.6; ' +
      '108.1 horizontalobstacle_2 at -4.2; 122.39 pair +3 +5; 146.5 moving_spike_1',
    enemies: '27.9-28 (3); 55.5-58.1 (5); 83.4-90.2 (5); 129.8-134.1 (4)',
  },
  {
    finish: 160.2,
    gates: '3+1',
    obstacles: 2,
    kinds: '19/0/1/0/0/0/1/1',
    track:
      '11.83 gate +5 at 2.6; 40.5 pair +3 /2; 49.95 pickup at 2; 77.8 pair +4 x2; ' +
      '114.73 horizontalobstacle at 3; 136.7 pair +5 -5; 149.57 saw at -2',
    enemies: '25.9-28 (5); 57.8-62.5 (6); 88.3-90.3 (2); 99.8-108.9 (5); 122.9-125.4 (4)',
    lastEnemy: -0.05,
  },
];
