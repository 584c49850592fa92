/*
 * Shows the current student between a back button and the settings button; pressing the name opens
 * the picker, and without a student the middle stays empty.
 */
import { Image, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { alignedLabel } from '@/domain/classes/studentLabel';
import { HeaderButton } from '@/nav/HeaderButton';
import { NavBack } from '@/nav/NavBack';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { fold_arrow_images } from '@/ui/images';
import type { Marking } from './useMarking';

interface MarkingHeaderProps {
  marking: Marking;
  offersSettings?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function MarkingHeader({ marking, offersSettings = true, style }: MarkingHeaderProps) {
  const { student, openPicker, openSettings } = marking;
  return (
    <View style={[styles.row, style]}>
      <View style={styles.middle}>
        {student && (
          <TouchableWithoutFeedback onPress={openPicker}>
            <View style={styles.student}>
              <Text numberOfLines={2} style={styles.title}>
                {`${student.className ?? ''} ${alignedLabel(student)}`}
              </Text>
              <Image source={fold_arrow_images[0]} style={styles.arrow} />
            </View>
          </TouchableWithoutFeedback>
        )}
      </View>
      <NavBack canGoBack tintColor={colors.black} />
      {offersSettings && <HeaderButton title="批改设置" titleStyle={styles.settings} onPress={openSettings} />}
    </View>
  );
}

/**
 * The middle is placed absolutely with 88 free on both sides, so the name stays centred whatever
 * the width of the buttons: on a screen of 360 it gets 184. It also takes no part in
 * `space-between`, which keeps the back button at the left even when the settings button is left
 * out. Two lines of 22 just fill the height of 44.
 */
const styles = StyleSheet.create({
  row: { height: 44, flexDirection: 'row', justifyContent: 'space-between' },
  middle: { position: 'absolute', left: 88, right: 88, alignItems: 'center' },
  student: { maxWidth: '100%', height: 44, flexDirection: 'row', alignItems: 'center', gap: 6 },
  title: { flexShrink: 1, fontSize: 18, lineHeight: 22, color: colors.black, textAlign: 'center' },
  arrow: { width: 11, height: 5 },
  settings: { fontSize: 14 },
});
