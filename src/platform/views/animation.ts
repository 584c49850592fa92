/** Animations of place and opacity run off the app's own thread. */
export const useNativeDriver = true;
