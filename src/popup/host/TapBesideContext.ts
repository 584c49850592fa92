import { createContext } from 'react';

/** What a tap beside a centred popup does; none: nothing. */
export const TapBesideContext = createContext<(() => void) | undefined>(undefined);
