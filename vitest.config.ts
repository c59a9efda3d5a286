import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['src/**/*.test.ts', 'tools/**/*.test.ts'],
    environment: 'node',
    // Each file has a world of its own, but what was compiled for one serves all.
    pool: 'vmForks',
    testTimeout: 60_000,
    hookTimeout: 60_000,
  },
});
