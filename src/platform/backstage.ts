import type { ReactNode } from 'react';
import { fact, useFact } from './fact';

/** What is drawn behind the app, where nobody sees it, for a picture to be taken of it. */
export const backstage = fact<ReactNode>(null);

export const Backstage = () => useFact(backstage);
