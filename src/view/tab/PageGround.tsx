import { Image, StyleSheet } from 'react-native';
import { me_images } from '@/ui/images';

/** The light sky behind the head of the home pages and of Me. */
export const PageGround = () => <Image source={me_images[0]} style={styles.ground} />;

const styles = StyleSheet.create({ ground: { position: 'absolute', top: 0, width: '100%', height: 260 } });
