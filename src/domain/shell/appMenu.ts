/** A function that a school may use; screens hide those that the server doesn't list. */
export interface AppMenu {
  href: string;
  name: string;
}

/** Functions of the app's own, which no school lists. */
export const unlistedFunctions = ['同屏讲题', '数趣坊'];
