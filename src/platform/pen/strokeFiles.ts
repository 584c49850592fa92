import { NativeModules } from 'react-native';
import { files } from '@/platform/files/files';
import { outgoing } from '@/platform/files/outgoing';
import { strokeTexts } from './strokeTexts';

let count = 0;

const realFiles: typeof strokeTexts = {
  async write(text) {
    const path = `${outgoing}/${Date.now()}_${++count}.txt`;
    await files.write(path, text);
    return path;
  },
  read: (path) => files.readText(path),
  delete: (path) => files.delete(path).catch(() => undefined),
};

/**
 * Short-lived files by which the app and the pen module hand writing to each other. Whoever wrote one deletes it. Only a
 * host's own module needs real ones.
 */
export const strokeFiles = NativeModules.SmartPenManager ? realFiles : strokeTexts;
