import type { Size } from '@/domain/size';
import { fetchFileExtension } from './text';

/** An SVG, by its address. */
export const isDrawing = (uri: string) => fetchFileExtension(uri) === 'svg';

/** Of an SVG, by its text. */
export function sizeOfDrawing(svg: string): Size | undefined {
  const [, width, height] = /<svg\b[^>]*\bviewBox="\S+ \S+ ([\d.]+) ([\d.]+)"/.exec(svg) ?? [];
  return width && height ? { width: Number(width), height: Number(height) } : undefined;
}
