import type { Font } from '@pdf-lib/fontkit';
import { PDFHexString, type PDFDocument } from 'pdf-lib';
import { latinFont } from './latinFont';

const bytes = new Uint8Array(latinFont);

async function load(): Promise<Font> {
  const { default: fontkit } = await import('@pdf-lib/fontkit');
  const font = fontkit.create(bytes);
  // It takes shapes for characters only if it meets them so first, not as a part of another, like the e of é.
  for (const code of font.characterSet) font.glyphForCodePoint(code);
  return font;
}
let loaded: Promise<Font> | undefined;

/** The font in a document, which takes along only those characters that `encode` is asked for. */
export async function carriedFont(document: PDFDocument) {
  // With the first document, not when the school starts.
  const font = await (loaded ??= load());
  document.registerFontkit({ create: () => font });
  const carried = await document.embedFont(bytes, { subset: true });
  const codes = new Map<string, string>();
  function codeOf(character: string) {
    if (!codes.has(character)) codes.set(character, carried.encodeText(character).asString());
    return codes.get(character)!;
  }
  // One by one, each is as wide as it was taken for; and to lay out whole texts takes far longer.
  return { ref: carried.ref, encode: (text: string) => PDFHexString.of([...text].map(codeOf).join('')) };
}
