import { Alert } from './Alert';
import type { AlertProps } from './alerts/AlertView';

interface Question extends Omit<AlertProps, 'cancel' | 'submit' | 'dismiss'> {
  /** The back key leaves it open: one of its buttons must be pressed. */
  waits?: boolean;
}

/**
 * Asks with the standard alert and answers once that has gone: true for the submit button, false for the cancel button,
 * and undefined for the back key. Whoever dismisses a question has not answered it: change nothing, and leave the user
 * where they are. So does a repeat of a question that is still open; that of a mere notice is dropped without a word, as
 * all are at logout.
 */
export const confirm = ({ waits, ...question }: Question) =>
  new Promise<boolean | undefined>((answer) => {
    const close = (isYes?: boolean) => () => Alert.hide(() => answer(isYes));
    const isAsked = Alert.show({
      ...question,
      cancel: close(false),
      submit: close(true),
      dismiss: waits || question.force ? undefined : close(),
    });
    if (!isAsked && !question.force) answer(undefined);
  });
