import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { addressOf, files } from '@/platform/files/files';
import { plainPath } from '@/platform/files/fileSystem';
import { sizeOfCut, withinPicture, type OpenPicture } from './cropArea';
import { imageSize } from './imageSize';

/** The picture file at a path, to cut pieces out of. */
export async function openPicture(path: string): Promise<OpenPicture> {
  const size = await imageSize(path);
  return {
    ...size,
    async cutOut(wanted, widest) {
      const area = withinPicture(wanted, size);
      const cut = await ImageManipulator.manipulate(addressOf(path))
        .crop({ originX: area.x, originY: area.y, width: area.width, height: area.height })
        .resize(sizeOfCut(area, widest))
        .renderAsync();
      const file = plainPath((await cut.saveAsync({ format: SaveFormat.PNG })).uri);
      return files.readBase64(file).finally(() => void files.delete(file).catch(() => undefined));
    },
  };
}
