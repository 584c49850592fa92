/** Typing and the return key would reach a covered field or button, too. */
export const leaveFocus = () => (document.activeElement as HTMLElement | null)?.blur();
