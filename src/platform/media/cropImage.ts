import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { addressOf } from '@/platform/files/files';
import { plainPath } from '@/platform/files/fileSystem';
import { withinPicture, type CropArea } from './cropArea';
import { imageSize } from './imageSize';

/** Cuts a rectangle, in the picture's own pixels, out of a picture file into a new PNG; gives its path. */
export async function cropImage(path: string, area: CropArea): Promise<string> {
  const { x: originX, y: originY, width, height } = withinPicture(area, await imageSize(path));
  const cut = await ImageManipulator.manipulate(addressOf(path))
    .crop({ originX, originY, width, height })
    .renderAsync();
  return plainPath((await cut.saveAsync({ format: SaveFormat.PNG })).uri);
}
