/** The served page covers itself with an element of this id until the app is ready. */
export const hideSplash = (): void => document.getElementById('splash')?.remove();
