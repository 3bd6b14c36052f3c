import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';

const daqui = (caminho: string) => fileURLToPath(new URL(caminho, import.meta.url));

export default defineConfig({
  resolve: {
    tsconfigPaths: true,
    // The logic runs on the browser's half of each platform file, except for the database: that is Node's own binding.
    alias: [{ find: /^@\/platform\/sqlite$/, replacement: daqui('./platform/sqlite.node.ts') }],
    extensions: ['.web.ts', '.web.tsx', '.ts', '.tsx', '.mjs', '.js', '.json'],
  },
  define: { __DEV__: 'false', 'process.env.EXPO_OS': '"web"' },
  test: {
    include: ['**/*.test.ts'],
    exclude: ['node_modules/**', 'e2e/**', 'dist*/**', 'android/**'],
    // Only what hangs ends by these: on a computer that is busy with other things, all takes ten times as long.
    testTimeout: 300_000,
    hookTimeout: 300_000,
  },
});
