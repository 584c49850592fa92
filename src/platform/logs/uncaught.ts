/** Told of each failure that nobody has dealt with, before the system is. */
export function onUncaught(handler: (failure: unknown) => void): void {
  const next = ErrorUtils.getGlobalHandler();
  ErrorUtils.setGlobalHandler((failure: unknown, isFatal) => {
    handler(failure);
    next(failure, isFatal);
  });
}
