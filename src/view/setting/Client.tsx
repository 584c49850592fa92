/*
 * Offers the app types for choice and stores the one chosen.
 */
import { clientData, clientTypes } from '@/config/constants';
import { APP_TYPE_KEY } from '@/config/storageKeys';
import { appType } from '@/platform/appType';
import { useStoredText } from '@/platform/storage/storage';
import { RestartChoice } from './RestartChoice';

/**
 * Titles and values are paired by place, so both arrays must keep the same order and length.
 */
const options = clientData.map((title, index) => ({ title, value: clientTypes[index]! }));

export default function Client() {
  // `appType()` steps in only while nothing is stored.
  const [current = appType(), choose] = useStoredText(APP_TYPE_KEY);
  return <RestartChoice options={options} current={current} choose={choose} success="客户端切换成功" />;
}
