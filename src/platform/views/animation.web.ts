/**
 * Has animations in the browser run in JavaScript, without a native driver.
 */
export const useNativeDriver = false;
