import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { addressOf, files } from '@/platform/files/files';
import { plainPath } from '@/platform/files/fileSystem';
import { sizeOfCut, withinPicture, type OpenPicture } from './cropArea';

/** The picture file at a path, decoded once to cut pieces out of. */
export async function openPicture(path: string): Promise<OpenPicture> {
  const picture = await ImageManipulator.manipulate(addressOf(path)).renderAsync();
  return {
    width: picture.width,
    height: picture.height,
    async cutOut(wanted, widest) {
      const area = withinPicture(wanted, picture);
      const cut = await ImageManipulator.manipulate(picture)
        .crop({ originX: area.x, originY: area.y, width: area.width, height: area.height })
        .resize(sizeOfCut(area, widest))
        .renderAsync();
      const file = plainPath((await cut.saveAsync({ format: SaveFormat.PNG })).uri);
      return files.readBase64(file).finally(() => void files.delete(file).catch(() => undefined));
    },
  };
}
