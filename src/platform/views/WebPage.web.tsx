import { useEffect, useEffectEvent } from 'react';
import { pageAddress } from './pageAddress';
import type { WebPageProps } from './WebPage';

/** Without an origin of its own, so that no page reaches the app's data. */
const rights = 'allow-scripts allow-forms allow-popups allow-popups-to-escape-sandbox';

/** A frame doesn't tell how far it has come. */
const started = 0.3;

export function WebPage({ uri, onProgress }: WebPageProps) {
  const start = useEffectEvent(() => onProgress?.(started));
  useEffect(() => void start(), [uri]);
  return (
    <iframe
      src={pageAddress(uri)}
      sandbox={rights}
      referrerPolicy="no-referrer"
      onLoad={() => onProgress?.(1)}
      style={{ flex: 1, border: 0, width: '100%' }}
    />
  );
}
