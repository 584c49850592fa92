import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { useAskBeforeClosing } from '@/platform/device/useAskBeforeClosing';
import { mayDiscard } from '@/popup/mayDiscard';

const stepsBack = ['GO_BACK', 'POP'];

/** While `isUnsaved`, a step back by button, key or swipe waits for `mayLeave`. Whoever is signed out isn't asked. */
export function useLeaveGuard(isUnsaved: boolean, mayLeave: () => Promise<boolean | undefined> = mayDiscard) {
  const navigation = useNavigation();
  useAskBeforeClosing(isUnsaved);
  usePreventRemove(isUnsaved, async ({ data: { action } }) => {
    if (!stepsBack.includes(action.type)) return navigation.dispatch(action);
    // Whoever has gone on while something was being saved stays there.
    if ((await mayLeave()) && navigation.isFocused()) navigation.dispatch(action);
  });
}
