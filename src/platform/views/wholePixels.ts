import { PixelRatio } from 'react-native';

/** Android rounds a text's size up to whole pixels, and a line that the text just fills would break for that. */
export const wholePixels = (fontSize: number) => Math.floor(fontSize * PixelRatio.get()) / PixelRatio.get();
