import { settings } from '@/config/build';
import { shareManager } from './share';

/** Hands a file of this device to the messaging app. */
export const shareToChat = (path: string) => shareManager.shareLocalFile(path, settings.weChatPackage, '');
