import { spawn, spawnSync, type StdioOptions } from 'node:child_process';

const cli = require.resolve('expo/bin/cli');
const options = {
  stdio: ['ignore', 'inherit', 'inherit'] satisfies StdioOptions,
  env: { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' },
};

/** Runs the app's bundler to its end. */
export function runExpo(...args: string[]) {
  if (spawnSync(process.execPath, [cli, ...args], options).status !== 0) throw new Error(`expo ${args[0]} failed`);
}

/** Runs the app's bundler for as long as this process lives. */
export function keepExpo(...args: string[]) {
  const bundler = spawn(process.execPath, [cli, ...args], options);
  process.once('exit', () => bundler.kill());
  for (const signal of ['SIGINT', 'SIGTERM']) process.once(signal, () => process.exit());
}
