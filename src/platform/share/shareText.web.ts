/** The browser's own share dialog where it has one, else the clipboard. */
export function shareText(text: string): void {
  const shared = navigator.share?.({ text }) ?? navigator.clipboard?.writeText(text);
  shared?.catch(() => undefined);
}
