/*
 * Runs the marketplace's tests in Node, allowing each a minute.
 */
import { defineConfig } from 'vitest/config';

export default defineConfig({ cacheDir: '../node_modules/.vite', test: { environment: 'node', testTimeout: 60_000 } });
