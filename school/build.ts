import { spawnSync } from 'node:child_process';
import { readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';

const sources = ['src', 'assets', 'index.ts', 'app.json', 'package.json', 'babel.config.js', 'metro.config.js'];

function newest(path: string): number {
  const stat = statSync(path, { throwIfNoEntry: false });
  if (!stat?.isDirectory()) return stat?.mtimeMs ?? 0;
  return Math.max(0, ...readdirSync(path).map((name) => newest(join(path, name))));
}

/** Makes the web build unless the one at hand is newer than all that it is made of. */
export function buildWhenStale(folder = 'dist') {
  if (newest(join(folder, 'index.html')) > Math.max(...sources.map(newest))) return;
  const { status } = spawnSync('npx', ['expo', 'export', '-p', 'web', '--output-dir', folder], {
    stdio: 'inherit',
    env: { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' },
  });
  if (status !== 0) throw new Error('The web build failed');
}
