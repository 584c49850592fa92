/*
 * Shows the pen's state as an icon and a word, both in one colour, and opens the list of pens when
 * pressed. Both facts come from the store's `smart_pen`, so the button follows it without
 * properties.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { navigate } from '@/nav/navigation';
import { useSelector } from '@/store/store';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { connected } from '@/ui/images/pen';
import { LoadingImage } from '@/ui/pictures/LoadingImage';

const disconnectedColor = '#FF382E';

/** How the pen stands, and the way to the pens. */
export function PenWorkRight() {
  const isConnected = useSelector(({ smart_pen }) => !!smart_pen.connectedPen);
  const isUploading = useSelector(({ smart_pen }) => smart_pen.isStrokesUploading);
  // The colour tells only of the connection, while the word puts an upload first: uploading
  // without a pen reads 正在上传 in red. The still icon needs a pen and no upload; otherwise the
  // loading image shows.
  const color = isConnected ? colors.primary : disconnectedColor;
  return (
    <TouchableWithoutFeedback onPress={() => navigate('PenList')}>
      <View style={styles.button}>
        {isConnected && !isUploading ? (
          <Image source={connected} tintColor={color} style={styles.icon} />
        ) : (
          <LoadingImage size={16} tintColor={color} />
        )}
        <Text style={[styles.text, { color }]}>{isUploading ? '正在上传' : isConnected ? '已连接' : '已断开'}</Text>
      </View>
    </TouchableWithoutFeedback>
  );
}

const styles = StyleSheet.create({
  button: { height: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', gap: 4 },
  icon: { width: 16, height: 16 },
  text: { fontSize: 14 },
});
