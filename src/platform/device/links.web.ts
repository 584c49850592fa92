/*
 * Opens web addresses in a new tab and hands the other accepted schemes to the page's own
 * location.
 */
import { record } from './phone.web';

export async function openLink(address: string): Promise<boolean> {
  // Relative addresses and other schemes return false before anything is recorded.
  if (!/^(https?|tel|mailto|sms):/i.test(address)) return false;
  record('openLink', address);
  if (/^http/i.test(address)) window.open(address, '_blank', 'noopener,noreferrer');
  else location.href = address;
  return true;
}
