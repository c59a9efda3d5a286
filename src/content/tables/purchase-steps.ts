import { numberedRows } from './table-rows';

/** Prices, each with the highest amount to which it applies. The game doesn't read them, but code outside it may. */
const STEPS = [
  [52, 100],
  [92, 200],
  [161, 250],
  [281, 310],
  [441, 380],
  [693, 460],
  [1087, 550],
  [1707, 760],
  [2680, 880],
  [4208, 1010],
  [6607, 1150],
  [10373, 1300],
  [16286, 1460],
  [25568, 1630],
  [40142, 1810],
  [63023, 2000],
  [98947, 2200],
  [155346, 2410],
  [243894, 2630],
  [382914, 2860],
  [601174, 3100],
  [943844, 3350],
  [1481835, 3610],
  [2326480, 3880],
  [3652574, 4160],
  [5734541, 4450],
  [9003230, 4750],
  [14135070, 5060],
  [22192061, 5380],
  [34841535, 5710],
];

export const purchaseSteps = () =>
  numberedRows(
    ['max', 'price', 'tu'],
    STEPS.map(([max, price], i) => [max, price, `BulletImg${i + 1}`]),
  );
