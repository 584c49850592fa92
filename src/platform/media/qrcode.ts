import { scanFromURLAsync } from 'expo-camera';
import { fromBase64 } from '@/domain/text/base64';
import { files } from '@/platform/files/files';
import { hostModule } from '@/platform/host';
import { openPicture } from './openPicture';

export interface QrcodeManager {
  /** The text of a code in the picture, or an empty one. */
  scanImage(path: string): Promise<string>;
}

/** Longest side that is searched: a phone takes a second for a million points. */
const longestSide = 1200;

async function search(path: string): Promise<string> {
  const [{ default: jsQR }, { default: png }] = await Promise.all([import('jsqr'), import('@pdf-lib/upng')]);
  const { width, height, cutOut } = await openPicture(path);
  const widest = Math.round(width * Math.min(1, longestSide / Math.max(width, height)));
  const picture = png.decode(fromBase64(await cutOut({ x: 0, y: 0, width, height }, widest)).buffer);
  const points = new Uint8ClampedArray(png.toRGBA8(picture)[0]!);
  return jsQR(points, picture.width, picture.height)?.data ?? '';
}

export const qrcodeManager = hostModule<QrcodeManager>('QrcodeManager', {
  async scanImage(path) {
    // Android's own reader works only with its maker's store, which most phones in China lack.
    const found = await scanFromURLAsync(await files.address(path), ['qr']).catch(() => []);
    return found[0]?.data ?? search(path);
  },
});
