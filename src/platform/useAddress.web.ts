import { useEffect, useState } from 'react';
import { files } from './files';

const ready = (source: string) => (/^(https?|data|blob):/.test(source) ? source : undefined);

/** The address under which the browser shows a web address or a file of ours; none until it is known. */
export function useAddress(source: string, onError?: () => void): string | undefined {
  const [found, setFound] = useState<{ source: string; address: string }>();
  useEffect(() => {
    if (!source || ready(source)) return;
    let wanted = true;
    files.address(source).then(
      (address) => wanted && setFound({ source, address }),
      () => wanted && onError?.(),
    );
    return () => void (wanted = false);
    // eslint-disable-next-line react-hooks/exhaustive-deps -- a new handler is no reason to look again
  }, [source]);
  return ready(source) ?? (found?.source === source ? found.address : undefined);
}
