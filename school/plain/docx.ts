import { Readable } from 'node:stream';
import JSZip from 'jszip';

const megabyte = 1_000_000;

/** What a document may unpack to. Reading a text takes a hundred times its size. */
const largest = { text: 10 * megabyte, whole: 100 * megabyte };

/** A small file can hold any amount. It says how much, but needn't tell the truth. */
async function checkUnpacked(buffer: Buffer) {
  const { files } = await JSZip.loadAsync(buffer);
  const unpacked = { text: 0, whole: 0 };
  for (const file of Object.values(files))
    for await (const chunk of new Readable().wrap(file.nodeStream())) {
      const { length } = chunk as Buffer;
      unpacked.whole += length;
      if (/\.(xml|rels)$/.test(file.name)) unpacked.text += length;
      if (unpacked.text > largest.text || unpacked.whole > largest.whole) throw new Error('The document is too large');
    }
}

/** The content of a DOCX file; rejects when it can't be read. */
export async function readDocx(buffer: Buffer, as: 'html' | 'text'): Promise<string> {
  await checkUnpacked(buffer);
  const { default: mammoth } = await import('mammoth');
  return (await (as === 'html' ? mammoth.convertToHtml({ buffer }) : mammoth.extractRawText({ buffer }))).value;
}
