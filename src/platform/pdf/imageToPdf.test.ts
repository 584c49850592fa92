/** @jest-environment node */
import { PDFDocument, PDFName, PDFStream, type PDFDict, type PDFPage } from 'pdf-lib/cjs';
import { toBuffer } from 'qrcode';
import { files } from '@/platform/files/files';
import { RNImageToPdf } from './imageToPdf';

// The PDF library is large, and loaded with the first call.
jest.setTimeout(30_000);

/**
 * The 100 pixel square fits and stays as it is; the 300 pixel one is scaled by min(1, 200 / 300,
 * 400 / 300) to 200 by 200.
 */
const maxSize = { width: 200, height: 400 };

/** The width in pixels of the picture on a page. */
function pictureWidth({ node, doc }: PDFPage) {
  // A page's pictures are listed by name as references, so the first one has to be looked up in
  // the document. Each page here has a single picture.
  const pictures = node.Resources()!.lookup(PDFName.of('XObject')) as PDFDict;
  return Number(doc.context.lookup(pictures.values()[0], PDFStream).dict.get(PDFName.of('Width')));
}

test('makes one page a picture, in order, none larger than asked', async () => {
  const imagePaths = await Promise.all(
    [100, 300].map(async (width) => {
      const path = `${files.folders.cache}/${width}.png`;
      await files.write(path, new Uint8Array(await toBuffer('page', { width })));
      return path;
    }),
  );
  // Kept as it is, this name would lead out of the cache folder; the listing below shows that the
  // file lies directly in it.
  const { filePath } = await RNImageToPdf.createPDFbyImages({
    imagePaths,
    name: '../一班/笔迹.pdf',
    maxSize,
    quality: 1,
  });
  expect(await files.list(files.folders.cache)).toContain(filePath.split('/').at(-1));

  const pdf = await PDFDocument.load(await files.readBytes(filePath));
  expect(pdf.getPages().map((page) => page.getSize())).toEqual([
    { width: 100, height: 100 },
    { width: 200, height: 200 },
  ]);
  // Only the drawn size shrinks: the second picture keeps all its 300 pixels inside a page 200
  // wide.
  expect(pdf.getPages().map(pictureWidth)).toEqual([100, 300]);
});

test('rejects what is no picture', async () => {
  const path = `${files.folders.cache}/text.png`;
  await files.write(path, 'no picture');
  await expect(
    RNImageToPdf.createPDFbyImages({ imagePaths: [path], name: 'a.pdf', maxSize, quality: 1 }),
  ).rejects.toThrow();
  await expect(
    RNImageToPdf.createPDFbyImages({ imagePaths: [], name: 'a.pdf', maxSize, quality: 1 }),
  ).rejects.toThrow();
});
