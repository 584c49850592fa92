declare module 'pako' {
  /** Unpacks what a ZIP file holds. */
  export function inflateRaw(packed: Uint8Array): Uint8Array;
}
