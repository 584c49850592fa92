export function onUncaught(handler: (failure: unknown) => void): void {
  window.addEventListener('error', ({ error }) => handler(error));
  window.addEventListener('unhandledrejection', ({ reason }) => handler(reason));
}
