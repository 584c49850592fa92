import { useNavigation } from '@react-navigation/native';
import { useBackKey } from '@/platform/input/backKey';

/** For a screen that answers the back key itself: only while no other screen lies on top of it. */
export function useScreenBackKey(handler: () => boolean) {
  const navigation = useNavigation();
  useBackKey(() => navigation.isFocused() && handler());
}
