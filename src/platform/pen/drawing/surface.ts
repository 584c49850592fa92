import type { StrokeRecord } from '@/platform/pen/store/strokeRecord';

/** Shows writing; what is drawn stays until it is cleared. */
export interface Surface {
  clear(): void;
  draw(records: readonly StrokeRecord[]): void;
}
