export { halfName } from '@/domain/text/halfName';

/**
 * Masks digits four to seven: 13800000001 becomes 138****0001. Shorter numbers stay unchanged.
 */
export const halfNumber = (mobile: string) => mobile.replace(/^(\d{3})\d{4}/, '$1****');
