import { defineConfig } from 'vitest/config';

/** Few pages at a time: pictures are drawn by the processor here, and each page keeps two or three cores busy. */
export default defineConfig({
  test: {
    include: ['tests/browser/**/*.test.ts'],
    environment: 'node',
    maxWorkers: '40%',
    testTimeout: 120_000,
    hookTimeout: 60_000,
    // A busy machine tells a page late that its window has changed.
    expect: { poll: { timeout: 20_000 } },
  },
});
