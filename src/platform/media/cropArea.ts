import type { Size } from '@/domain/size';

export interface CropArea {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** The whole pixels of the area that the picture has; throws when there are none. */
export function withinPicture(area: CropArea, picture: Size): CropArea {
  const x = Math.max(0, Math.round(area.x));
  const y = Math.max(0, Math.round(area.y));
  const width = Math.min(picture.width, Math.round(area.x + area.width)) - x;
  const height = Math.min(picture.height, Math.round(area.y + area.height)) - y;
  if (!(width > 0 && height > 0)) throw new Error('Nothing to cut out');
  return { x, y, width, height };
}

export function sizeOfCut({ width, height }: CropArea, widest = width) {
  const scale = Math.min(1, widest / width);
  return { width: Math.round(width * scale), height: Math.ceil(height * scale) };
}

/** In pixels: browsers draw nothing at all on a longer canvas. */
const longestSide = 16_384;

/** The same shape with no more pixels than that. */
export function sizeWithin({ width, height }: Size, mostPixels: number): Size {
  const scale = Math.min(1, Math.sqrt(mostPixels / (width * height)), longestSide / Math.max(width, height));
  const scaled = (side: number) => Math.max(1, Math.floor(side * scale));
  return { width: scaled(width), height: scaled(height) };
}

export interface DrawnFile extends Size {
  path: string;
  mime: string;
}

export interface OpenPicture {
  width: number;
  height: number;
  /** A rectangle, in the picture's own pixels, as the base64 text of a PNG that is scaled down to `widest`. No file stays behind. */
  cutOut(area: CropArea, widest?: number): Promise<string>;
  /** Draws it, or a rectangle of it, into a new file, which holds what is seen and nothing else. */
  draw(mostPixels: number, area?: CropArea): Promise<DrawnFile>;
  /** Gives its pixels back at once: those of a photo fill a good part of a small phone. */
  close(): void;
}
