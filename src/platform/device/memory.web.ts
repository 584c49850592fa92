/*
 * Reports what the browser discloses of its memory, with 0 for each figure it withholds.
 */
import type { MemoryFigures } from './memory';

interface MeasuredPerformance extends Performance {
  memory?: { jsHeapSizeLimit: number; usedJSHeapSize: number };
}

export async function memoryFigures(): Promise<MemoryFigures> {
  // The browser gives a rounded number of gigabytes: 8 becomes 8e9 bytes below.
  const { deviceMemory = 0 } = navigator as Navigator & { deviceMemory?: number };
  const { memory } = performance as MeasuredPerformance;
  return {
    totalMemory: deviceMemory * 1e9,
    maxMemory: memory?.jsHeapSizeLimit ?? 0,
    usedMemory: memory?.usedJSHeapSize ?? 0,
  };
}
