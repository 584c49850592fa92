/** For routes that have a title and nothing under it. */
export default function EmptyScreen() {
  return null;
}
