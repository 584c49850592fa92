const minute = 60_000;

/** For files that the app reads soon after it is told their path. */
export function deleteLater(path: string, { delete: remove }: { delete(path: string): Promise<void> }, minutes = 1) {
  setTimeout(() => void remove(path).catch(() => undefined), minutes * minute);
}
