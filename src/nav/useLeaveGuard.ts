import { useNavigation, usePreventRemove } from '@react-navigation/native';

const stepsBack = ['GO_BACK', 'POP'];

/** While `isUnsaved`, a step back by button, key or swipe waits for `mayLeave`. Whoever is signed out isn't asked. */
export function useLeaveGuard(isUnsaved: boolean, mayLeave: () => Promise<boolean | undefined>) {
  const navigation = useNavigation();
  usePreventRemove(isUnsaved, async ({ data: { action } }) => {
    if (!stepsBack.includes(action.type) || (await mayLeave())) navigation.dispatch(action);
  });
}
