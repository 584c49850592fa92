import { useNavigation, type NavigationProp, type ParamListBase } from '@react-navigation/native';
import { useLayoutEffect, type ComponentType } from 'react';

/** Puts a component that needs nothing of the screen at the right of its header. */
export function useHeaderRight(Right: ComponentType) {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  useLayoutEffect(() => navigation.setOptions({ headerRight: () => <Right /> }), [navigation, Right]);
}
