/** The app's palette, by what a colour says. */
export const colors = {
  primary: '#0096FF',
  danger: '#E60000',
  /** The red of a marking pen. */
  marking: '#FF0400',
  text: '#000E18',
  secondary: '#666666',
  hint: '#999FA3',
  faint: '#ACACAC',
  placeholder: '#CCCFD1',
  disabled: '#E8E8E8',
  line: '#F0F0F0',
  page: '#F8F8F8',
  /** Behind what is chosen. */
  tint: '#EBF7FF',
  white: '#FFFFFF',
  black: '#000000',
} as const;

/** A text and the ground under it: of tags, states and notices. */
export const tones = {
  blue: { color: colors.primary, backgroundColor: colors.tint },
  green: { color: '#0B8A47', backgroundColor: '#E6F8EE' },
  orange: { color: '#B35C00', backgroundColor: '#FFF4E5' },
  red: { color: colors.danger, backgroundColor: '#FDECEC' },
  grey: { color: colors.secondary, backgroundColor: colors.line },
} as const;

export type Tone = keyof typeof tones;
