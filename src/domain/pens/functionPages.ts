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

/** Strokes there are commands, no writing to follow; on joint pages they are both. */
export const ignoredPages = (pages: FunctionPages): string[] =>
  Object.entries(pages).flatMap(([name, keys]: [string, string[] | undefined]) =>
    name === 'jointPages' ? [] : (keys ?? []),
  );

/** The pages of three choices with the number of the choice; of a page in several lists the last counts. */
export const choiceByPage = (...choices: (string[] | undefined)[]): Record<string, number> =>
  Object.fromEntries(choices.flatMap((keys = [], index) => keys.map((key) => [key, index + 1])));
