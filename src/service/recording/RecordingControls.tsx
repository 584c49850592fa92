/*
 * Draws a row of buttons from a list of descriptions and keeps no state. `face` picks the look of
 * each, and the row wraps it in a touchable that carries the press and the name. The clock reads
 * its time from the store itself, so none is passed in here.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import type { Picture } from '@/ui/images';
import { TimeProgress } from './TimeProgress';

/** A pill with the clock, a round picture, or else a pill that bears its name. */
export interface RecordingControl {
  /**
   * Has to be unique within the row, as it is the React key. It is also the accessibility label,
   * which matters where a picture or the clock replaces the text.
   */
  name: string;
  onPress: () => unknown;
  icon?: Picture;
  hasClock?: boolean;
  /** In place of the row's. */
  backgroundColor?: string;
}

interface RecordingControlsProps {
  controls: RecordingControl[];
  /** Of the pills. */
  backgroundColor: string;
  height?: number;
}

export function RecordingControls({ controls, height = 33, ...row }: RecordingControlsProps) {
  function face({ name, icon, hasClock, backgroundColor = row.backgroundColor }: RecordingControl) {
    // A clock wins over the round picture: with both, the icon goes small beside the time in a
    // pill.
    if (icon && !hasClock)
      return (
        <View>
          <Image source={icon} style={{ width: height, height }} />
        </View>
      );
    // Sizes follow the height: 33 gives a radius of 16.5, hence round ends, and 8.25 of side
    // padding.
    return (
      <View style={[styles.pill, { height, borderRadius: height / 2, paddingHorizontal: height / 4, backgroundColor }]}>
        {hasClock ? <TimeProgress /> : <Text style={styles.name}>{name}</Text>}
        {icon && <Image source={icon} style={styles.icon} />}
      </View>
    );
  }
  return (
    <View style={styles.row}>
      {controls.map((control) => (
        <TouchableWithoutFeedback
          key={control.name}
          accessibilityLabel={control.name}
          onPress={() => void control.onPress()}
        >
          {face(control)}
        </TouchableWithoutFeedback>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  pill: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  name: { paddingHorizontal: 3, fontSize: 13, color: colors.white },
  icon: { width: 14, height: 14 },
});
