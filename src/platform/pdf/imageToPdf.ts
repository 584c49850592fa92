/*
 * Makes a PDF in the cache folder out of picture files, one page each, and gives its path. The
 * pictures are read and embedded one after another, so the pages follow the order of the paths.
 */
import type { Size } from '@/domain/size';
import { safeFileName } from '@/domain/text/text';
import { files } from '@/platform/files/files';
import { hostModule } from '@/platform/host';

interface ImageToPdf {
  /** One page a picture, in order. */
  createPDFbyImages(options: {
    imagePaths: string[];
    name: string;
    maxSize: Size;
    quality: number;
    handleGLSurfaceViewOnAndroid?: boolean;
  }): Promise<{ filePath: string }>;
}

const ours: ImageToPdf = {
  async createPDFbyImages({ imagePaths, name, maxSize }) {
    if (!imagePaths.length) throw new Error('No pictures');
    const { PDFDocument } = await import('pdf-lib/cjs');
    const pdf = await PDFDocument.create();
    for (const path of imagePaths) {
      const bytes = await files.readBytes(path);
      // Every PNG begins with the byte 0x89. Anything else is tried as a JPEG, and embedding
      // throws if it isn't one.
      const picture = bytes[0] === 0x89 ? await pdf.embedPng(bytes) : await pdf.embedJpg(bytes);
      // The 1 keeps small pictures from being enlarged; the smaller of the other two makes both
      // sides fit without distortion.
      const scale = Math.min(1, maxSize.width / picture.width, maxSize.height / picture.height);
      const { width, height } = picture.scale(scale);
      pdf.addPage([width, height]).drawImage(picture, { width, height });
    }
    const filePath = `${files.folders.cache}/${safeFileName(name)}`;
    await files.write(filePath, await pdf.save());
    return { filePath };
  },
};

export const RNImageToPdf = hostModule('RNImageToPdf', ours);
