/** Stands in for the recognition of handwriting: it knows what was written. */
export class Recognised {
  /** The student number that was last written, or that an app has asked to have read since. */
  lastNumber = '';
}
