import { useEffect } from 'react';
import { socketAddListener, socketRemoveListener } from '@/service/socket';
import { invalidate } from '@/store/queryClient';

const methods = ['clientrefreshRest'];

/** The server names what it changed, and the screens read it again. */
export function useRefreshByServer() {
  useEffect(() => {
    socketAddListener(methods, ({ rest }) => {
      if (typeof rest === 'string' && rest) invalidate(rest);
    });
    return () => socketRemoveListener(methods);
  }, []);
}
