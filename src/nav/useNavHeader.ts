import { useNavigation, type NavigationProp, type ParamListBase } from '@react-navigation/native';
import { useLayoutEffect } from 'react';
import { colors } from '@/ui/colors';

/** Sets the header's title and background before the screen is first drawn. */
export function useNavHeader(title = '', backgroundColor: string = colors.page, maxLength = 15) {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  useLayoutEffect(() => {
    navigation.setOptions({
      title: title.length > maxLength ? `${title.slice(0, maxLength)}...` : title,
      headerStyle: { backgroundColor },
    });
    // Screens change their title themselves later on; only a new header starts from this one.
  }, [navigation]); // eslint-disable-line react-hooks/exhaustive-deps
}
