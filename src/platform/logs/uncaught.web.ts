export function onUncaught(handler: (failure: unknown) => unknown): void {
  window.addEventListener('error', ({ error, message }) => handler(error ?? message));
  window.addEventListener('unhandledrejection', (event) => {
    const reason: unknown = event.reason;
    // Called off, not failed: a video does so when it is left just as it starts.
    if (reason instanceof DOMException && reason.name === 'AbortError') event.preventDefault();
    else handler(reason);
  });
}
