/*
 * Supplies screen captures and edited pictures as real image files without drawing any content.
 * captureRef and saveAsync both write through keep and note their work in phone.calls, where a
 * test can read it. ImageManipulator reads a source's size, lines up crop and resize on one
 * promise and writes a file only in saveAsync. A PNG whose size never changed is written back byte
 * for byte; after a change it is a white area of the new size.
 */
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import { bitmapOf } from '../../school/drawings/bitmap';
import { png } from '../../school/drawings/png';
import { phone } from './phone';

/** 30 pixels wide and high. */
export const jpeg = Buffer.from(
  '/9j/4AAQSkZJRgABAQAAAQABAAD/2wBDABALDA4MChAODQ4SERATGCgaGBYWGDEjJR0oOjM9PDkzODdASFxOQERXRTc4UG1RV19iZ2hnPk1xeXBkeFxlZ2P/wAALCAAeABQBAREA/8QAFQABAQAAAAAAAAAAAAAAAAAAAAf/xAAUEAEAAAAAAAAAAAAAAAAAAAAA/9oACAEBAAA/AKAAAAD/2Q==',
  'base64',
);
export const whitePng = (width: number, height: number) => png(width, height, ['#ffffff'], () => 0);

interface Picture {
  width: number;
  height: number;
  /** A PNG that nothing has changed so far. */
  untouched?: Buffer;
}

/**
 * Numbers the files, so that no picture overwrites an earlier one: picture1.png, picture2.jpg.
 */
let count = 0;
function keep(picture: Picture, format: string, folder = 'cache') {
  const path = join(phone.root, folder, `picture${++count}.${format}`);
  // A JPEG is the same 30 by 30 file whatever size the picture has; only the answer of saveAsync
  // tells the computed size.
  writeFileSync(path, /^jpe?g$/.test(format) ? jpeg : (picture.untouched ?? whitePng(picture.width, picture.height)));
  return path;
}

/** Below react-native-view-shot: a screen with three pixels a point. Android's has more room outside the app's folders. */
export async function captureRef(
  view: { current?: { props?: { collapsable?: boolean } } } | undefined,
  { format }: { format: string },
) {
  if (!view?.current) throw new Error('No view found with reactTag: null');
  // Must be exactly false: a view without the property is refused too.
  if (view.current.props?.collapsable !== false) throw new Error('Flattened: no view found with that reactTag');
  // At three pixels a point this is a view of 390 by 552 points.
  const path = keep({ width: 1170, height: 1656 }, format, phone.isIos ? 'tmp/ReactNative' : 'external/cache');
  phone.note('capture', path);
  // iOS gives a bare path, which pictureAt refuses until it is made a file address.
  return phone.isIos ? path : `file://${path}`;
}

interface Area extends Picture {
  originX: number;
  originY: number;
}

function pictureAt(address: string): Picture {
  if (!address.startsWith('file:///')) throw new Error(`No address: ${address}`);
  const bitmap = bitmapOf(readFileSync(fileURLToPath(address)));
  if (!bitmap) throw new Error('Loading bitmap failed');
  const { width, height, type, bytes } = bitmap;
  // For anything but a PNG the spread adds nothing, and untouched stays missing.
  return { width, height, ...(type === 'png' && { untouched: bytes }) };
}

/**
 * Returns the same object if the size is unchanged, and with it the untouched bytes. A new size
 * yields an object without them.
 */
const sized = (whole: Picture, width: number, height: number): Picture =>
  whole.width === width && whole.height === height ? whole : { width, height };

/** In the place of expo-image-manipulator: as strict about areas, but only sizes are kept. */
export const ImageManipulator = {
  manipulate(source: string | Picture) {
    // The chain that crop and resize extend in the order of their calls. A source that can't be
    // read, or a bad area, rejects in renderAsync and not at the call.
    let made = Promise.resolve().then(() => (typeof source === 'string' ? pictureAt(source) : source));
    const context = {
      release: () => undefined,
      crop({ originX, originY, width, height }: Area) {
        made = made.then((whole) => {
          // Checked before the fractions are cut off. In a width of 1170 with originX 1000, a
          // width of 170 fits, but 170.5 is refused.
          if (originX + width > whole.width || originY + height > whole.height || width < 1 || height < 1)
            throw new Error('x + width must be <= bitmap.width()');
          return sized(whole, Math.trunc(width), Math.trunc(height));
        });
        return context;
      },
      resize({ width, height }: Partial<Picture>) {
        // Unlike a bad area, a fraction throws at once. A side left out passes.
        if (![width, height].every((each) => each == null || Number.isInteger(each))) throw new Error('Int expected');
        // A missing side follows the proportions: 1170 by 1656 at width 390 becomes 552 high.
        made = made.then((whole) =>
          sized(
            whole,
            width ?? Math.round((whole.width * height!) / whole.height),
            height ?? Math.round((whole.height * width!) / whole.width),
          ),
        );
        return context;
      },
      renderAsync: async () => {
        const picture = await made;
        // Carries size and untouched bytes along, so the result can itself be a source for
        // manipulate.
        return {
          ...picture,
          release: () => undefined,
          async saveAsync({ format }: { format: string }) {
            const { width, height } = picture;
            phone.note('draw', { width, height });
            return { uri: pathToFileURL(keep(picture, format)).href, width, height };
          },
        };
      },
    };
    return context;
  },
};
