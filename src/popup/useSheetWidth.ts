import { useWindowDimensions } from 'react-native';

const widest = 600;

/** Of a form in a sheet, which reads badly when it fills a tablet. */
export const useSheetWidth = () => Math.min(useWindowDimensions().width, widest);
