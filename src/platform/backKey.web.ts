import { useEffect, useRef } from 'react';
import type { BackKeyHandler } from './backKey';

const handlers: BackKeyHandler[] = [];

export function onBackKey(handler: BackKeyHandler): () => void {
  handlers.push(handler);
  return () => void handlers.splice(handlers.indexOf(handler), 1);
}

const press = () => handlers.toReversed().some((handler) => handler());

// One entry above the page's own catches every press of the browser's back button: the app is never left by accident.
const guard = () => history.pushState('app', '');
if (history.state !== 'app') guard();
window.addEventListener('popstate', () => {
  guard();
  press();
});
window.addEventListener('keydown', (event) => {
  if (event.key === 'Escape' && !event.isComposing) press();
});

export function useBackKey(handler: BackKeyHandler) {
  const latest = useRef(handler);
  useEffect(() => {
    latest.current = handler;
  });
  useEffect(() => onBackKey(() => latest.current()), []);
}
