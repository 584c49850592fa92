/*
 * Gathers memory figures in bytes; an unknown total or use becomes 0, and a failed query for the
 * maximum falls back to the total.
 */
import * as Device from 'expo-device';

/** Bytes. */
export interface MemoryFigures {
  totalMemory: number;
  maxMemory: number;
  usedMemory: number;
}

interface MeasuredPerformance {
  memory?: { usedJSHeapSize?: number };
}

export async function memoryFigures(): Promise<MemoryFigures> {
  const totalMemory = Device.totalMemory ?? 0;
  // iOS names no bound of its own.
  const maxMemory = await Device.getMaxMemoryAsync().catch(() => totalMemory);
  const { performance } = globalThis as { performance?: MeasuredPerformance };
  // Counts the JavaScript heap only, not the app's native memory.
  return { totalMemory, maxMemory, usedMemory: performance?.memory?.usedJSHeapSize ?? 0 };
}
