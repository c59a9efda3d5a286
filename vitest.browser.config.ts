import { defineConfig } from 'vitest/config';

/** Runs few pages at a time: without a GPU, each one keeps two or three processor cores busy. */
export default defineConfig({
  test: {
    include: ['tests/browser/**/*.test.ts'],
    environment: 'node',
    maxWorkers: '40%',
    testTimeout: 120_000,
    hookTimeout: 60_000,
    // On a busy machine, pages learn late that their window has changed.
    expect: { poll: { timeout: 20_000 } },
  },
});
