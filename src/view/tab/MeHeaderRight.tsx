/*
 * Puts two icon buttons side by side, each with an accessibility label of its own, and sends their
 * presses to the Report and Setting routes.
 */
import { StyleSheet, View } from 'react-native';
import { navigate } from '@/nav/navigation';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { me_images } from '@/ui/images';

/** The header buttons of Me: to report content, and the settings. */
export const MeHeaderRight = () => (
  <View style={styles.row}>
    <ButtonImage
      source={me_images[4]}
      accessibilityLabel="举报"
      style={styles.icon}
      containerStyle={styles.button}
      onPress={() => navigate('Report')}
    />
    <ButtonImage
      source={me_images[1]}
      accessibilityLabel="设置"
      style={styles.icon}
      containerStyle={styles.button}
      onPress={() => navigate('Setting')}
    />
  </View>
);

/**
 * The container is larger than the picture: a 23 point icon gets an area of 40 by 44 to press.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  button: { width: 40, height: 44 },
  icon: { width: 23, height: 23 },
});
