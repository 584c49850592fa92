import { dirname } from 'node:path';
import { readDocx } from '../../plain/docx';
import { Refusal } from '../../plain/refusal';

interface PrintedLine {
  text: string;
  /** From the page's foot, as a share of its height. */
  level: number;
}

const margin = 0.1;
const isInMargin = ({ level }: PrintedLine) => level < margin || level > 1 - margin;
const pageCount = /第\s*\d+\s*页/;

/** Without the head and foot that every page repeats but for its number. */
function bodyOf(pages: PrintedLine[][]) {
  const repeats = (line: PrintedLine, pageNumber: number) =>
    pages.every((page, index) =>
      page.some((other) => isInMargin(other) && isSameBut(line.text, pageNumber, other.text, index + 1)),
    );
  const isFrame = (line: PrintedLine, pageNumber: number) =>
    isInMargin(line) && (pageCount.test(line.text) || (pages.length > 1 && repeats(line, pageNumber)));
  return pages.flatMap((page, index) => page.filter((line) => !isFrame(line, index + 1)).map(({ text }) => text));
}

/** Whether two texts differ only where each has its page's number. */
function isSameBut(text: string, pageNumber: number, other: string, otherNumber: number) {
  const parts = text.split(/(\d+)/);
  const others = other.split(/(\d+)/);
  const isSame = (part: string, place: number) =>
    part === others[place] || (Number(part) === pageNumber && Number(others[place]) === otherNumber);
  return parts.length === others.length && parts.every(isSame);
}

async function pdfLines(bytes: Buffer) {
  const { getDocument } = await import('pdfjs-dist/legacy/build/pdf.mjs');
  const cMapUrl = `${dirname(require.resolve('pdfjs-dist/package.json'))}/cmaps/`;
  const loading = getDocument({ data: new Uint8Array(bytes), cMapUrl, verbosity: 0 });
  try {
    const pdf = await loading.promise;
    const pages: PrintedLine[][] = [];
    for (let number = 1; number <= pdf.numPages; number++) {
      const page = await pdf.getPage(number);
      const pageHeight = page.getViewport({ scale: 1 }).height;
      const lines: PrintedLine[] = [];
      let end = 0;
      for (const item of (await page.getTextContent()).items) {
        if (!('str' in item) || !item.str.trim()) continue;
        const [x, y] = item.transform.slice(4) as [number, number];
        const line = lines.at(-1);
        // What is raised or lowered belongs to its line.
        if (line && Math.abs(line.level * pageHeight - y) < 8.5) line.text += (x - end > 2 ? ' ' : '') + item.str;
        else lines.push({ text: item.str, level: y / pageHeight });
        end = x + item.width;
      }
      pages.push(lines);
    }
    return bodyOf(pages);
  } finally {
    await loading.destroy();
  }
}

const wordLines = async (bytes: Buffer) => (await readDocx(bytes, 'text')).split('\n');

/** The text of a PDF or a DOCX; its first bytes say which it is, not its name. */
export async function documentLines(bytes: Buffer = Buffer.alloc(0)): Promise<string[]> {
  const read = bytes.subarray(0, 2).toString() === 'PK' ? wordLines : pdfLines;
  const lines = await read(bytes).catch(() => {
    throw new Refusal('文件解析错误');
  });
  return lines.map((line) => line.trim()).filter(Boolean);
}
