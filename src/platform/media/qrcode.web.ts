/*
 * Reads the file at a path into a bitmap and has readCode() search it in full; no code gives an
 * empty text.
 */
import { files } from '@/platform/files/files';
import { hostModule } from '@/platform/host';
import { readCode } from './readCode.web';

export const qrcodeManager = hostModule('QrcodeManager', {
  async scanImage(path: string): Promise<string> {
    const reply = await fetch(await files.address(path));
    const picture = await createImageBitmap(await reply.blob());
    return readCode(picture, picture.width, picture.height);
  },
});
