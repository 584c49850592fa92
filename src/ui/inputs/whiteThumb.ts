import { colors } from '@/ui/colors';

/** Browsers have a colour of their own for the thumb of a switch that is on. */
export const whiteThumb = { thumbColor: colors.white, activeThumbColor: colors.white };
