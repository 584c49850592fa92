/** The page shows it until the app draws its first screen. */
export const hideSplash = (): void => document.getElementById('splash')?.remove();
