/** One figure that must hold. */
export interface Result {
  what: string;
  measured: string;
  limit: string;
  isKept: boolean;
}
