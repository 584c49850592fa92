/*
 * Bundles a page source with esbuild into a fresh temporary folder, next to the HTML that loads
 * it, and hands the folder over as bundle files.
 */
import { mkdtemp, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { build } from 'esbuild';
import { BundleFiles } from '../../school/server/bundle/bundleFiles';

/**
 * The script comes after the root element, which therefore exists when the bundle runs. Its name
 * must stay that of `outfile` below.
 */
const html = `<!doctype html>
<html lang="en">
  <head><meta name="viewport" content="width=device-width" /><title>pens</title></head>
  <body style="margin:0"><div id="root"></div><script src="/page.js"></script></body>
</html>`;

/** Makes a page of the pen module's a bundle that the school serves in place of the app. */
export async function buildPage(source = 'pens/page.tsx'): Promise<BundleFiles> {
  // A folder of its own for each call keeps builds that run side by side from overwriting each
  // other.
  const folder = await mkdtemp(join(tmpdir(), 'pens-'));
  await writeFile(join(folder, 'index.html'), html);
  await build({
    entryPoints: [join(__dirname, '..', source)],
    outfile: join(folder, 'page.js'),
    bundle: true,
    minify: true,
    jsx: 'automatic',
    alias: { 'react-native': 'react-native-web' },
    resolveExtensions: ['.web.tsx', '.web.ts', '.web.js', '.tsx', '.ts', '.js', '.json'],
    define: {
      'process.env.NODE_ENV': '"production"',
      'process.env.EXPO_PUBLIC_BUILD': '""',
      __DEV__: 'false',
      global: 'globalThis',
    },
    logLevel: 'error',
  });
  return new BundleFiles(folder);
}
