import { useRef, useState } from 'react';
import type { PopupProps } from '@/popup/define';
import { typeKey } from '@/ui/inputs/typeKey';

/** For the eye to take in the last character. */
const closeDelay = 300;

/** The code of a sheet with a keypad, which closes by itself once all `count` characters are there. */
export function useTypedCode(count: number, submit: (code: string) => void, hideThen: PopupProps['hideThen']) {
  const [code, setCode] = useState('');
  const closing = useRef<ReturnType<typeof setTimeout>>(undefined);

  const hide = (then?: () => void) => {
    clearTimeout(closing.current);
    hideThen(() => then?.());
  };
  const type = (key: string) => {
    const next = typeKey(code, key, count);
    setCode(next);
    clearTimeout(closing.current);
    if (next.length === count) closing.current = setTimeout(() => hide(() => submit(next)), closeDelay);
  };
  return { code, type, hide };
}
