/*
 * Draws one picture in one size, either turning or still, depending on whether a request runs.
 */
import { Image, StyleSheet } from 'react-native';
import { air_classroom_images } from '@/ui/images';
import { LoadingImage } from '@/ui/LoadingImage';

/**
 * Shared by both states, so that the icon keeps its size when they change.
 */
const size = 28;

/** Turns while strokes are on their way. */
export const ReloadIcon = ({ isRequesting }: { isRequesting: boolean }) =>
  isRequesting ? (
    <LoadingImage size={size} source={air_classroom_images[2]} />
  ) : (
    <Image source={air_classroom_images[2]} style={styles.icon} />
  );

const styles = StyleSheet.create({ icon: { width: size, height: size } });
