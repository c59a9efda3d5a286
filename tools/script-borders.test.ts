import { describe, expect, it } from 'vitest';
import { borderProblem } from './script-borders';

describe('imports between scripts', () => {
  it.each([
    ['framework', 'engine', null],
    ['framework', 'engine/index', null],
    ['framework', 'engine/clock', /is internal to 'engine'/],
    ['engine', 'framework', /loaded after/],
    ['game', 'content/tables', /belongs to no script/],
  ])('%s importing %s', (importer, target, problem) => {
    const found = borderProblem(importer, target);
    if (problem) expect(found).toMatch(problem);
    else expect(found).toBeNull();
  });
});
