import { scanFromURLAsync } from 'expo-camera';
import { files } from '@/platform/files/files';
import { hostModule } from '@/platform/host';

export interface QrcodeManager {
  /** The text of a code in the picture, or an empty one. */
  scanImage(path: string): Promise<string>;
}

export const qrcodeManager = hostModule<QrcodeManager>('QrcodeManager', {
  scanImage: async (path) => (await scanFromURLAsync(await files.address(path), ['qr']))[0]?.data ?? '',
});
