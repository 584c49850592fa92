/** A browser takes any size. */
export const wholePixels = (fontSize: number) => fontSize;
