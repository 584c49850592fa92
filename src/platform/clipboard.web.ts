/*
 * Records the text, then copies it; a missing or refusing clipboard goes unreported.
 */
import { record } from './phone.web';

export async function copyText(text: string): Promise<void> {
  record('copyText', text);
  await navigator.clipboard?.writeText(text).catch(() => undefined);
}
