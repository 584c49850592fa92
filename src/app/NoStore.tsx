import type { NoStoreProps } from '@/platform/launch';
import { WaysOn } from './WaysOn';

const title = '无法读取手机的安全存储，请重试。重启手机后仍无法读取时，可重新登录，本机的设置会被清除。';

/** In place of the app, while the phone doesn't give out the key to what is stored. */
export const NoStore = ({ retry, openAnew }: NoStoreProps) => (
  <WaysOn title={title} ways={{ 重试: retry, 重新登录: openAnew }} />
);
