import { scanFromURLAsync } from 'expo-camera';
import { files } from '@/platform/files/files';
import { hostModule } from '@/platform/host';
import { openPicture } from './openPicture';

export interface QrcodeManager {
  /** The text of a code in the picture, or an empty one. */
  scanImage(path: string): Promise<string>;
}

/** As many are searched: that takes a phone a second. */
const mostPixels = 1_000_000;

async function search(path: string): Promise<string> {
  const [{ default: jsQR }, { default: png }] = await Promise.all([import('jsqr'), import('@pdf-lib/upng')]);
  const picture = await openPicture(path);
  const drawn = await picture.draw(mostPixels).finally(picture.close);
  const bytes = await files.readBytes(drawn.path).finally(() => void files.delete(drawn.path));
  const small = png.decode(bytes.slice().buffer);
  return jsQR(new Uint8ClampedArray(png.toRGBA8(small)[0]!), small.width, small.height)?.data ?? '';
}

export const qrcodeManager = hostModule<QrcodeManager>('QrcodeManager', {
  async scanImage(path) {
    // Android's own reader works only with its maker's store, which most phones in China lack.
    const found = await scanFromURLAsync(await files.address(path), ['qr']).catch(() => []);
    return found[0]?.data ?? search(path);
  },
});
