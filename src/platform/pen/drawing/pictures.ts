import type { StrokeRecord } from '@/platform/pen/store/strokeRecord';

/** Pictures need the host's pen module: without it a phone has no pens to write with either. */
async function unavailable(_records: readonly StrokeRecord[], _background?: string): Promise<string> {
  throw new Error('This phone has no pen module that draws pictures');
}

export const pagePicture = unavailable;
export const numberPicture = unavailable;
