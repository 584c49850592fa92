/** Keys of the printed pages on which a stroke is a command for the app. */
export interface FunctionPages {
  /** Stroke widths. */
  tk1Pages?: string[];
  tk2Pages?: string[];
  tk3Pages?: string[];
  /** Stroke colours. */
  fc1Pages?: string[];
  fc2Pages?: string[];
  fc3Pages?: string[];
  discernPages?: string[];
  ownPages?: string[];
  jointPages?: string[];
}
