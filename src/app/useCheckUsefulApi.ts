/*
 * Finds a server host that answers before the app goes on. Hosts are drawn at random and asked one
 * after another, and the first to return status 200 is stored under RANDOM_API_KEY. The hook turns
 * true when the probing ends, with or without a live host, or when the watchdog fires, whichever
 * comes first.
 */
import { useEffect, useRef, useState } from 'react';
import { httpScheme, packageRecord } from '@/config/build';
import { RANDOM_API_KEY } from '@/config/storageKeys';
import { systemToast } from '@/platform/device/appControl';
import { hideSplash } from '@/platform/device/splash';
import { storage } from '@/platform/storage/storage';
import { postJson } from '@/service/plainPost';

const mostProbes = 11;
const probeTimeout = 2000;
const longestWait = 5000;
const splashDelay = 300;

const probePath = '/oew/api/osmdb/appVersionRest/appUpgradeByAppIdMarketTypeVersion';
const probeBody = { versionStr: '0.0.0', appId: 'hcxbApp', marketType: '3' };

/**
 * Math.random stays below 1, so the result runs from 0 to count - 1: with 3 hosts, 0.99 gives 2.
 */
const drawIndex = (count: number) => Math.floor(Math.random() * count);

function tellDeveloper(text: string) {
  if (!packageRecord.release) systemToast(text);
}

/** Probes hosts drawn at random until one answers, remembers it, and says when the app may go on. */
export function useCheckUsefulApi(apis: readonly string[]): boolean {
  const [ready, setReady] = useState(false);
  const started = useRef(false);

  useEffect(() => {
    // The ref survives renders, so a caller that passes a new array each time doesn't start a
    // second round of probes.
    if (started.current) return;
    started.current = true;

    function pingSuccess() {
      tellDeveloper('请求成功，进入APP');
      setReady(true);
      setTimeout(hideSplash, splashDelay);
    }

    /** Goes on in the background when the longest wait has let the app through. */
    async function probe() {
      let index = drawIndex(apis.length);
      for (let count = 0; count < mostProbes; count++) {
        const host = apis[index]!;
        tellDeveloper('正在ping可用服务器');
        try {
          const { status } = await postJson(`${httpScheme}${host}${probePath}`, probeBody, probeTimeout);
          if (status === 200) {
            storage.set(RANDOM_API_KEY, host);
            tellDeveloper(host);
            return;
          }
        } catch {
          // The next host is tried below.
        }
        tellDeveloper('请求失败');
        // With a single host the redraw below could never find another index and would loop
        // forever.
        if (apis.length <= 1) return;
        const failed = index;
        // Only the host that failed last is barred, so earlier ones can come up again; two hosts
        // simply take turns.
        while (index === failed) index = drawIndex(apis.length);
      }
    }

    const watchdog = setTimeout(pingSuccess, longestWait);
    void probe().then(() => {
      clearTimeout(watchdog);
      pingSuccess();
    });
  }, [apis]);

  return ready;
}
