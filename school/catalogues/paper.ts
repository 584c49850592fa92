/**
 * Gives one paper type as text and as number, which belong together.
 */
export const paper = { paperType: 'Paper_A4P', paperTypeInt: 5 };
