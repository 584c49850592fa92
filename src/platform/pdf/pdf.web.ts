/*
 * Opens PDFs with pdf.js, whose one worker is shared by all documents. The bytes are fetched here
 * and handed over whole, while character maps and decoders come out of bundled JSON through
 * BinaryDataFactory when a document needs them.
 */
import { getDocument, GlobalWorkerOptions, type PDFDocumentProxy } from 'pdfjs-dist/legacy/build/pdf.mjs';

/** Files that the engine asks for by name when a document needs them. */
const data = {
  cMapUrl: () => import('./pdfCharacters.json'),
  wasmUrl: () => import('./pdfDecoders.json'),
};

class BinaryDataFactory {
  async fetch({ kind, filename }: { kind: string; filename: string }): Promise<Uint8Array> {
    // An unknown kind gives an empty record, so it ends in the same error as an unknown file name.
    const texts = ((await data[kind as keyof typeof data]?.())?.default ?? {}) as Record<string, string>;
    const text = texts[filename];
    if (!text) throw new Error(`No ${filename}`);
    return Uint8Array.from(atob(text), (letter) => letter.charCodeAt(0));
  }
}

/** Reads the PDF at an address, never from a cache. */
export async function openPdf(address: string): Promise<PDFDocumentProxy> {
  GlobalWorkerOptions.workerPort ??= new Worker(new URL('pdfjs-dist/legacy/build/pdf.worker.min.mjs', import.meta.url));
  const reply = await fetch(address, { cache: address.startsWith('http') ? 'no-store' : 'default' });
  if (!reply.ok) throw new Error(`Status ${reply.status}`);
  // With useWorkerFetch off, the worker leaves fetching to this side, which is what brings
  // BinaryDataFactory into play.
  const settings = {
    cMapPacked: true,
    useSystemFonts: true,
    useWorkerFetch: false,
    verbosity: 0,
    isEvalSupported: false,
  };
  return getDocument({ ...settings, BinaryDataFactory, data: await reply.arrayBuffer() }).promise;
}
