import { useEffect } from 'react';
import { invalidate } from '@/store/queryClient';
import { socketAddListener, socketRemoveListener } from '@/service/socket';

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
