/** Screens open without a transition here. */
export const longestOpening = 0;
