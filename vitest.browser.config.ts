import { defineConfig } from 'vitest/config';

/** One page at a time: pictures are drawn by the processor here, and two pages would slow each other down. */
export default defineConfig({
  test: {
    include: ['tests/browser/**/*.test.ts'],
    environment: 'node',
    fileParallelism: false,
    testTimeout: 120_000,
    hookTimeout: 60_000,
  },
});
