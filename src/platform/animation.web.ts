/**
 * Keeps animations in JavaScript, as a browser has no native driver.
 */
export const useNativeDriver = false;
