import { restartIfReplaced } from '@/platform/device/appControl';
import { WaysOn } from './WaysOn';

interface NotOpenedProps {
  retry: () => void;
  /** For a screen that has its own way back, which is missing with it. */
  leave?: () => void;
}

/** In place of a screen that could not be loaded or drawn. */
export const NotOpened = ({ retry, leave }: NotOpenedProps) => (
  <WaysOn
    title="页面没有打开，请检查网络后重试"
    ways={{ 重试: () => void restartIfReplaced().then((restarts) => restarts || retry()), 返回: leave }}
  />
);
