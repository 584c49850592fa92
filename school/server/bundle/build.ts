import { readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { runExpo } from './expo';

const sources = [
  'src',
  'assets',
  'public',
  'index.ts',
  'app.json',
  'app.config.ts',
  'package.json',
  'babel.config.js',
  'metro.config.js',
  'scripts/lightStart.js',
];

function newest(path: string): number {
  const stat = statSync(path, { throwIfNoEntry: false });
  if (!stat?.isDirectory()) return stat?.mtimeMs ?? 0;
  return Math.max(0, ...readdirSync(path).map((name) => newest(join(path, name))));
}

/** Makes the web build unless the one at hand is newer than all that it is made of. */
export function buildWhenStale(folder = 'dist') {
  if (newest(join(folder, 'index.html')) > Math.max(...sources.map(newest))) return;
  runExpo('export', '-p', 'web', '--output-dir', folder);
}
