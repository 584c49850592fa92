import { Alert } from './Alert';
import type { AlertProps } from './alerts/AlertView';

/**
 * Asks with the standard alert; answers true for the submit button once the alert has gone. A question that is dropped,
 * as a repeat or at logout, gets no answer: nothing follows from it.
 */
export const confirm = (props: Omit<AlertProps, 'cancel' | 'submit'>) =>
  new Promise<boolean>((answer) => {
    const close = (yes: boolean) => () => Alert.hide(() => answer(yes));
    Alert.show({ ...props, cancel: close(false), submit: close(true) });
  });
