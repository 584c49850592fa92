/**
 * One owner's page, with the time it was last written on.
 */
export interface WrittenPage {
  ownerId: string;
  pi: number;
  pt: number;
  lastWritten: number;
}
