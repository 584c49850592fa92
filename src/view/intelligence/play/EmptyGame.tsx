/** Two games have their routes and titles, and nothing to play. */
export default function EmptyGame() {
  return null;
}
