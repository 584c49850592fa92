/*
 * Draws a toast's content: a dark box in the middle of the screen, with a picture above the text.
 * `loading` is looked at first, then `success`; with neither, the third picture is shown.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { colors } from '@/ui/colors';
import { toast_images } from '@/ui/images';
import { LoadingImage } from '@/ui/pictures/LoadingImage';

export interface ToastData {
  loading?: boolean;
  success?: boolean;
  error?: boolean;
  /**
   * An empty or missing text is drawn as one blank, so the line keeps its height.
   */
  msg?: string;
  /**
   * Turns the box by 90 degrees; the layout around it is computed as if it were unturned.
   */
  isHorizontal?: boolean;
}

/** A longer text gets a wider box: it must fit a phone held sideways, too. */
const longText = 60;

export function ToastView({ data }: { data: ToastData }) {
  const { loading, success, msg, isHorizontal } = data;
  // A missing text counts as 0 characters. One of 60 still gets the narrow box, one of 61 the wide
  // box and the smaller type.
  const isLong = (msg?.length ?? 0) > longText;
  return (
    <View style={styles.screen}>
      <View style={[styles.box, isLong && styles.wide, isHorizontal && styles.turned]}>
        {loading ? (
          <LoadingImage size={36} source={toast_images[0]} turnTime={1500} />
        ) : (
          <Image source={toast_images[success ? 1 : 2]} style={styles.picture} />
        )}
        <Text style={[styles.text, isLong && styles.small]}>{msg || ' '}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  box: {
    minWidth: 130,
    maxWidth: 250,
    minHeight: 130,
    maxHeight: '96%',
    overflow: 'hidden',
    padding: 16,
    borderRadius: 18,
    backgroundColor: 'rgba(0,0,0,0.5)',
    alignItems: 'center',
    justifyContent: 'center',
  },
  wide: { maxWidth: 480, marginHorizontal: 16, backgroundColor: 'rgba(0,0,0,0.75)' },
  turned: { transform: [{ rotate: '90deg' }] },
  picture: { width: 36, height: 36 },
  text: { marginTop: 14, color: colors.white, fontSize: 18, textAlign: 'center' },
  small: { fontSize: 15, lineHeight: 21 },
});
