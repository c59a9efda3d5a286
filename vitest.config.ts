import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['src/**/*.test.ts', 'tools/**/*.test.ts'],
    environment: 'node',
    // Each test file runs in its own context, but compiled modules are shared by all.
    pool: 'vmForks',
    testTimeout: 60_000,
    hookTimeout: 60_000,
  },
});
