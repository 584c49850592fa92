const texts = new Map<string, string>();
let count = 0;

/** Writing that is handed on in memory: a class writes hundreds of texts a second, and a full phone has no room for files. */
export const strokeTexts = {
  async write(text: string): Promise<string> {
    const path = `/memory/${++count}.txt`;
    texts.set(path, text);
    return path;
  },
  async read(path: string): Promise<string> {
    const text = texts.get(path);
    if (text === undefined) throw new Error(`No file at ${path}`);
    return text;
  },
  delete: async (path: string): Promise<void> => void texts.delete(path),
};
