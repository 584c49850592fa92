import { useEffect, useRef } from 'react';

/** The browser's back button and Escape act as the system's back key. */
type Handler = () => boolean;
const handlers: Handler[] = [];

export function onBackKey(handler: Handler): () => void {
  handlers.push(handler);
  return () => void handlers.splice(handlers.indexOf(handler), 1);
}

export const pressBackKey = () => handlers.toReversed().some((handler) => handler());

// One entry above the page's own catches every press of the back button, so that the app is never left by accident.
const guard = () => history.pushState('app', '');
if (history.state !== 'app') guard();
window.addEventListener('popstate', () => {
  guard();
  pressBackKey();
});
window.addEventListener('keydown', (event) => {
  if (event.key === 'Escape' && !event.isComposing) pressBackKey();
});

export function useBackKey(handler: Handler) {
  const latest = useRef(handler);
  useEffect(() => {
    latest.current = handler;
  });
  useEffect(() => onBackKey(() => latest.current()), []);
}
