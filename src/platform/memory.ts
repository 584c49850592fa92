/*
 * Gives the device's memory; an unknown total counts as 0, an unreadable maximum as the total, and
 * usedMemory is always 0.
 */
import * as Device from 'expo-device';

/** Bytes. */
export interface MemoryFigures {
  totalMemory: number;
  maxMemory: number;
  usedMemory: number;
}

export async function memoryFigures(): Promise<MemoryFigures> {
  const totalMemory = Device.totalMemory ?? 0;
  const maxMemory = await Device.getMaxMemoryAsync().catch(() => totalMemory);
  return { totalMemory, maxMemory, usedMemory: 0 };
}
