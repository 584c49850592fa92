import { createContext, use } from 'react';
import { useWindowDimensions } from 'react-native';
import type { Size } from '@/domain/size';

/** How much of the window's width a screen leaves to the phone's own keys and camera. */
export const SidesContext = createContext(0);

/** The size that a screen has for what is laid out by numbers. */
export function useRoom(): Size {
  const { width, height } = useWindowDimensions();
  return { width: width - use(SidesContext), height };
}
