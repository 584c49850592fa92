import { StyleSheet } from 'react-native';
import { navigate } from '@/nav/navigation';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { fun_all } from '@/ui/images';

const width = 40;

/** For a `TabView` with folder tabs: the way to the folders at the end of its bar. */
export const managerSlot = {
  tabbarRightWidth: width,
  tabbarRight: () => (
    <ButtonImage
      source={fun_all}
      accessibilityLabel="笔迹管理"
      resizeMode="contain"
      style={styles.icon}
      containerStyle={styles.manager}
      onPress={() => navigate('HandWriting')}
    />
  ),
};

const styles = StyleSheet.create({ manager: { width, height: '100%' }, icon: { width: 22, height: 22 } });
