import { useEffect } from 'react';
import { invalidate } from '@/store/queryClient';
import { workStateKeys } from './workKeys';

/** For a screen on which works are handed in: the cards below it count anew once it has gone. */
export const useRecountAtLeave = () => useEffect(() => () => invalidate(...workStateKeys), []);
