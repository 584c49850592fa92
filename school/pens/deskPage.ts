import { readFile } from 'node:fs/promises';
import type { ServerResponse } from 'node:http';
import { ownEntry } from '@/domain/ownEntry';

const folder = `${__dirname}/page`;

/** The desk's page, made of its sources as they are when it is opened. */
const parts: Record<string, { type: string; read: () => Promise<string> }> = {
  '/desk': { type: 'text/html', read: () => readFile(`${folder}/desk.html`, 'utf8') },
  '/desk/desk.css': { type: 'text/css', read: () => readFile(`${folder}/desk.css`, 'utf8') },
  '/desk/desk.js': {
    type: 'text/javascript',
    async read() {
      const { build } = await import('esbuild');
      const { outputFiles } = await build({
        entryPoints: [`${folder}/desk.ts`],
        bundle: true,
        write: false,
        format: 'esm',
      });
      return outputFiles[0]!.text;
    },
  },
};

/** Gives false when the address is none of the desk's. */
export async function sendDeskPage(response: ServerResponse, path: string): Promise<boolean> {
  const part = ownEntry(parts, path);
  if (!part) return false;
  response.writeHead(200, { 'Content-Type': `${part.type}; charset=utf-8`, 'Cache-Control': 'no-cache' });
  response.end(await part.read());
  return true;
}
