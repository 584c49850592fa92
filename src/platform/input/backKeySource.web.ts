import type { BackKeyHandler } from './backKeySource';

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

/** Like a phone's back key, which first closes the keyboard, Escape first leaves a text field. */
function escape(event: KeyboardEvent) {
  const target = event.target as HTMLElement;
  // The browser's own dialogs close by themselves.
  if (event.key !== 'Escape' || event.isComposing || target.closest('dialog')) return;
  if (target.matches('input, textarea, [contenteditable=true]')) target.blur();
  else press();
}
// Text fields keep their keys to themselves later on.
window.addEventListener('keydown', escape, { capture: true });
