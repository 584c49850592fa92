import { useNavigation, type NavigationProp, type ParamListBase } from '@react-navigation/native';
import { useEffectEvent, useLayoutEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { colors } from '@/ui/colors';
import { TouchableWithoutFeedback } from '@/ui/touchables';

/** Puts a button with a text at the right of the screen's header. */
export function useHeaderButton(title: string, onPress: () => void) {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const press = useEffectEvent(onPress);
  useLayoutEffect(() => {
    const headerRight = () => (
      <TouchableWithoutFeedback onPress={() => press()}>
        <View style={styles.button}>
          <Text style={styles.title}>{title}</Text>
        </View>
      </TouchableWithoutFeedback>
    );
    navigation.setOptions({ headerRight });
  }, [navigation, title]);
}

const styles = StyleSheet.create({
  button: { height: 44, paddingHorizontal: 16, justifyContent: 'center' },
  title: { fontSize: 16, color: colors.primary },
});
