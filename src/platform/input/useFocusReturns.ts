/** On phones the system returns a screen reader to where it was. */
export const useFocusReturns = (_currentScreen: () => string | undefined) => () => undefined;
