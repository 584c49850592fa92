/*
 * Fills the screen with a picture, a way to skip and a button that leads to adding a pen. Both
 * ways out unmount the screen, and the effect's cleanup marks the prompt as shown at that moment,
 * so neither handler has to do it. Skipping goes back; the button asks `checkPermission` first and
 * moves on in its callback.
 */
import { useEffect } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { goBack, replaceRoute } from '@/nav/navigation';
import { checkPermission } from '@/pen/penService';
import { changeHasShowAddPenAlert } from '@/store/slices/smartPen';
import { dispatch } from '@/store/store';
import { Button } from '@/ui/buttons/Button';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { launch_screen } from '@/ui/images';
import { columnWidths } from '@/ui/layout/column';

/** Offers a user without a pen to add one. */
export default function AddPenAlert() {
  // The page covers the whole screen, so it keeps clear of notches and system bars by itself.
  const { top, bottom } = useSafeAreaInsets();
  // The prompts that come next wait for this one, however it is left.
  useEffect(() => () => void dispatch(changeHasShowAddPenAlert(true)), []);
  // The bottom padding adds 24 to the inset: an inset of 34 gives 58, and without one the button
  // still stands 24 above the edge. The add screen replaces this one, so going back from there
  // doesn't return to the prompt.
  return (
    <View style={[styles.page, { paddingTop: top, paddingBottom: bottom + 24 }]}>
      <TouchableWithoutFeedback onPress={goBack}>
        <View style={styles.skip}>
          <Text style={styles.skipText}>跳过</Text>
        </View>
      </TouchableWithoutFeedback>
      <View style={styles.middle}>
        <Image source={launch_screen()} resizeMode="contain" style={styles.picture} />
      </View>
      <Button
        title="添加智能笔"
        enabled
        onPress={() => void checkPermission(() => replaceRoute('AddPen'))}
        containStyle={styles.add}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white, alignItems: 'center' },
  skip: { alignSelf: 'flex-end', height: 44, paddingHorizontal: 20, justifyContent: 'center' },
  skipText: { fontSize: 16, color: colors.secondary },
  middle: { flex: 1, alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center' },
  picture: { width: '80%', height: '80%' },
  add: { width: '80%', maxWidth: columnWidths.form },
});
