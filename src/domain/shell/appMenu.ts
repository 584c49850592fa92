/** A function that a school may use; screens hide those that the server doesn't list. */
export interface AppMenu {
  href: string;
  name: string;
}
