import { files } from '@/platform/files/files';
import { outgoing } from '@/platform/files/outgoing';

let count = 0;

/** Short-lived files by which the app and the pen module hand writing to each other. Whoever wrote one deletes it. */
export const strokeFiles = {
  async write(text: string): Promise<string> {
    const path = `${outgoing}/${Date.now()}_${++count}.txt`;
    await files.write(path, text);
    return path;
  },
  read: (path: string): Promise<string> => files.readText(path),
  delete: (path: string): Promise<void> => files.delete(path).catch(() => undefined),
};
