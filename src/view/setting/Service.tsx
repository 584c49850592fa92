/*
 * Switches the app between the release and test servers, using the shared choice page that
 * restarts the app afterwards.
 */
import { useState } from 'react';
import { API_TYPE_KEY } from '@/config/storageKeys';
import { storage } from '@/platform/storage/storage';
import { ApiType, setApiType, tempApiType } from '@/store/serverType';
import { RestartChoice } from './RestartChoice';

const options = [
  { title: '正式服务器', value: ApiType.Rel },
  { title: '测试服务器', value: ApiType.Dev },
];

export default function Service() {
  const [current, setCurrent] = useState(tempApiType);
  // Sets the running value, moves the check mark and stores the choice; the stored value is the
  // one that outlasts the restart.
  function choose(type: ApiType) {
    setApiType(type);
    setCurrent(type);
    storage.set(API_TYPE_KEY, type);
  }
  return <RestartChoice options={options} current={current} choose={choose} success="服务器切换成功" />;
}
