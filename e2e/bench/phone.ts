import { spawnSync } from 'node:child_process';
import { mkdtemp, readFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Result } from './tools/result';

/** What phones have to do, counted where the app runs in its phone form. */
export async function benchPhone(): Promise<Result[]> {
  const file = join(await mkdtemp(join(tmpdir(), 'figures-')), 'figures.json');
  const args = ['jest', '-c', 'phone/jest.config.js', '--forceExit', 'speed', '--selectProjects', 'Android'];
  // A figure above its limit fails there, but is wanted here all the same.
  spawnSync('npx', args, { env: { ...process.env, FIGURES: file } });
  const figures = JSON.parse(await readFile(file, 'utf8')) as { what: string; measured: number; most: number }[];
  return figures.map(({ what, measured, most }) => ({
    what,
    measured: String(measured),
    limit: String(most),
    isKept: measured <= most,
  }));
}
