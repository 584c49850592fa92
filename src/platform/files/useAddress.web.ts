import { useEffect, useState } from 'react';
import { files } from './files';
import { isAddress } from './fileSystem';

/** The address under which the browser shows a web address or a file of ours; none until it is known. */
export function useAddress(source: string, onError?: () => void): string | undefined {
  const [found, setFound] = useState<{ source: string; address: string }>();
  useEffect(() => {
    if (!source || isAddress(source)) return;
    let wanted = true;
    files.address(source).then(
      (address) => wanted && setFound({ source, address }),
      () => wanted && onError?.(),
    );
    return () => void (wanted = false);
    // eslint-disable-next-line react-hooks/exhaustive-deps -- a new handler is no reason to look again
  }, [source]);
  if (isAddress(source)) return source;
  return found?.source === source ? found.address : undefined;
}
