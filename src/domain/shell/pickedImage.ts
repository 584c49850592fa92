/** A picture that the user took or picked. */
export interface PickedImage {
  path: string;
  mime: string;
  name: string;
  /** In bytes. */
  size: number;
}
