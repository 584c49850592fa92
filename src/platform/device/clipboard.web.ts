import { record } from './phone.web';

/** Rejects where the browser keeps its clipboard to itself, as it does for pages that came unencrypted. */
export async function copyText(text: string): Promise<void> {
  record('copyText', text);
  await navigator.clipboard.writeText(text);
}
