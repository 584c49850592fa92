import { mimeType } from '@/domain/text/mimeType';
import { keepBlob } from '@/platform/files/files.web';

/** Keeps what a canvas shows, as the kind of picture that the path names. */
export async function keepCanvas(path: string, canvas: HTMLCanvasElement): Promise<void> {
  const picture = await new Promise<Blob | null>((take) => canvas.toBlob(take, mimeType(path), 0.92));
  if (!picture) throw new Error('The picture could not be drawn');
  await keepBlob(path, picture);
}
