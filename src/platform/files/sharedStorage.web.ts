/** A browser puts what it hands over among the downloads by itself. */
export const saveToDownloads = async (_path: string): Promise<void> => undefined;
export const libraryFolders = async (): Promise<string[]> => [];
