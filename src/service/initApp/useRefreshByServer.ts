import { useEffect, useRef } from 'react';
import { renewPage, type PageName } from '@/platform/pen/school/clearing';
import { socketAddListener, socketRemoveListener, useIsSocketOpen } from '@/service/socket';
import { invalidate, readOldAgain } from '@/store/queryClient';

const methods = ['clientrefreshRest'];
/** A class that begins to write is told of child by child: what that changes is read once for many of them. */
const wait = 500;

/** The server names what it changed, and the screens read it again: a query, or the strokes of somebody's page. */
export function useRefreshByServer() {
  useEffect(() => {
    const changed = new Set<string>();
    let timer: ReturnType<typeof setTimeout> | undefined;
    function readAgain() {
      timer = undefined;
      invalidate(...changed);
      changed.clear();
    }
    socketAddListener(methods, ({ rest, page }) => {
      if (typeof rest === 'string' && rest) {
        changed.add(rest);
        timer ??= setTimeout(readAgain, wait);
      }
      if (page) renewPage(page as PageName);
    });
    return () => {
      clearTimeout(timer);
      socketRemoveListener(methods);
    };
  }, []);

  // Of what has changed while the socket was closed, as it is overnight, nobody has told.
  const isOpen = useIsSocketOpen();
  const wasOpen = useRef(false);
  useEffect(() => {
    if (isOpen && wasOpen.current) void readOldAgain();
    wasOpen.current ||= isOpen;
  }, [isOpen]);
}
