import { system } from '@/platform/device/system';
import { files } from './files';

/** Where the native side and other apps can read a file of this app. */
export const outgoing = system.os === 'android' ? files.folders.external : files.folders.cache;
