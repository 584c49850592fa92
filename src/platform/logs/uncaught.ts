/** Told of each failure that nobody has dealt with, before the system is, which then may end the app. */
export function onUncaught(handler: (failure: unknown) => unknown): void {
  const next = ErrorUtils.getGlobalHandler();
  ErrorUtils.setGlobalHandler(async (failure: unknown, isFatal) => {
    await handler(failure);
    next(failure, isFatal);
  });
}
