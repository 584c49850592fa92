import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { httpScheme, packageRecord, settings } from '@/config/build';
import type { LaunchProps } from '@/platform/launch';
import { plainPost } from '@/service/plainPost';
import { WaitPage } from './WaitPage';

/** The fixed host may be down: the splash screen must not wait for it any longer. */
const listTimeout = 3000;

/** The server's hosts; undefined when it names none. */
async function queryAppApis(): Promise<string[] | undefined> {
  // The package's own client, whatever was chosen on the device.
  const loginType = packageRecord.appType === 'xq' ? 'XqToken' : 'XqtchmToken';
  const address = `${httpScheme}${settings.fixedHost}/oew/api/osmdb/upgrade/queryAppApis`;
  try {
    const reply = await plainPost<{ data?: { apis?: unknown } }>(address, { loginType }, listTimeout);
    const apis = reply.data?.data?.apis;
    return Array.isArray(apis) && apis.length > 0 ? (apis as string[]) : undefined;
  } catch {
    return undefined;
  }
}

// Asked while the device's own data is still being opened.
const asked = queryAppApis();

export function WaitApiPage(launchProps: LaunchProps) {
  const [answer, setAnswer] = useState<{ apis?: string[] }>();
  useEffect(() => void asked.then((apis) => setAnswer({ apis })), []);
  return answer ? <WaitPage {...launchProps} apis={answer.apis} /> : <View />;
}
