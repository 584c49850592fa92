import { colors } from '@/ui/colors';

/** The ground of a field that a list is searched or filtered by; it shows on a white sheet and on a grey page. */
export const fieldPill = {
  height: 40,
  paddingLeft: 14,
  paddingRight: 4,
  borderRadius: 20,
  borderWidth: 1,
  borderColor: colors.disabled,
  backgroundColor: colors.white,
  flexDirection: 'row',
  alignItems: 'center',
} as const;
