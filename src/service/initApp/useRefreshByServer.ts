import { useEffect } from 'react';
import { renewPage, type PageName } from '@/platform/pen/school/clearing';
import { socketAddListener, socketRemoveListener } from '@/service/socket';
import { invalidate } from '@/store/queryClient';

const methods = ['clientrefreshRest'];

/** The server names what it changed, and the screens read it again: a query, or the strokes of somebody's page. */
export function useRefreshByServer() {
  useEffect(() => {
    socketAddListener(methods, ({ rest, page }) => {
      if (typeof rest === 'string' && rest) invalidate(rest);
      if (page) renewPage(page as PageName);
    });
    return () => socketRemoveListener(methods);
  }, []);
}
