import { useNavigation, type NavigationProp, type ParamListBase } from '@react-navigation/native';
import { useEffectEvent, useLayoutEffect } from 'react';
import { HeaderButton } from './HeaderButton';

/** Puts a button with a text at the right of the screen's header. */
export function useHeaderButton(title: string, onPress: () => void) {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const press = useEffectEvent(onPress);
  useLayoutEffect(() => {
    navigation.setOptions({ headerRight: () => <HeaderButton title={title} onPress={() => press()} /> });
  }, [navigation, title]);
}
