import { useNavigation, type NavigationProp, type ParamListBase } from '@react-navigation/native';
import { useEffectEvent, useLayoutEffect } from 'react';
import type { ImageSourcePropType } from 'react-native';
import { HeaderButton } from './HeaderButton';

/** Puts a button with a text at the right of the screen's header; none without a title. */
export function useHeaderButton(title: string | undefined, onPress: () => void, icon?: ImageSourcePropType) {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const press = useEffectEvent(onPress);
  useLayoutEffect(() => {
    navigation.setOptions({
      headerRight: () => title !== undefined && <HeaderButton title={title} icon={icon} onPress={() => press()} />,
    });
  }, [navigation, title, icon]);
}
