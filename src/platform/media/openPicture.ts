import { ImageManipulator, SaveFormat, type ImageRef } from 'expo-image-manipulator';
import type { Size } from '@/domain/size';
import { addressOf, files } from '@/platform/files/files';
import { plainPath } from '@/platform/files/fileSystem';
import { sizeOfCut, sizeWithin, withinPicture, type CropArea, type OpenPicture } from './cropArea';

type Steps = ReturnType<typeof ImageManipulator.manipulate>;

/** Gives the pixels that lie between back at once. */
const rendered = (steps: Steps) => steps.renderAsync().finally(() => steps.release());

/** Leaves out what would only copy the picture once more. */
async function save(picture: ImageRef, area: CropArea, size: Size, format: SaveFormat): Promise<string> {
  const { x, y, width, height } = area;
  const steps = ImageManipulator.manipulate(picture);
  if (width < picture.width || height < picture.height) steps.crop({ originX: x, originY: y, width, height });
  if (size.width < width || size.height < height) steps.resize(size);
  const cut = await rendered(steps);
  const { uri } = await cut.saveAsync({ format, compress: 0.92 }).finally(() => cut.release());
  return plainPath(uri);
}

/** Photos cover all of their ground. Of any other kind a JPEG would show what is clear in black. */
const isPhoto = (kind: string) => /jpe?g|hei[cf]/i.test(kind);

/** The picture file at a path, upright, and decoded once to cut pieces out of. `kind` is its type, if that is known. */
export async function openPicture(path: string, kind = ''): Promise<OpenPicture> {
  const picture = await rendered(ImageManipulator.manipulate(addressOf(path)));
  const { width, height } = picture;
  return {
    width,
    height,
    async cutOut(wanted, widest) {
      const area = withinPicture(wanted, picture);
      const file = await save(picture, area, sizeOfCut(area, widest), SaveFormat.PNG);
      return files.readBase64(file).finally(() => void files.delete(file).catch(() => undefined));
    },
    async draw(mostPixels, wanted = { x: 0, y: 0, width, height }) {
      const area = withinPicture(wanted, picture);
      const [format, mime] = isPhoto(kind) ? [SaveFormat.JPEG, 'image/jpeg'] : [SaveFormat.PNG, 'image/png'];
      const size = sizeWithin(area, mostPixels);
      return { path: await save(picture, area, size, format), mime, ...size };
    },
    close: () => picture.release(),
  };
}
