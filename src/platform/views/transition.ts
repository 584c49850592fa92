/** After this long a screen counts as opened, also when its transition never reported its end. */
export const longestOpening = 600;
