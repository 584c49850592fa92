import { initialWindowMetrics } from 'react-native-safe-area-context';

/** What is known of the window's safe area before anything is drawn; drawing would wait for it otherwise. */
export const windowMetrics = () => initialWindowMetrics;
