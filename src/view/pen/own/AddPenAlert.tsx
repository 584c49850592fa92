/*
 * A full page that is left either by skipping, which goes back, or by going on to `AddPen`. Both
 * ways unmount it, and its cleanup then sets the flag in the store.
 */
import { useEffect } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { goBack, replaceRoute } from '@/nav/navigation';
import { checkPermission } from '@/pen/penService';
import { changeHasShowAddPenAlert } from '@/store/slices/smartPen';
import { dispatch } from '@/store/store';
import { FootButton } from '@/ui/buttons/FootButton';
import { TextButton } from '@/ui/buttons/TextButton';
import { colors } from '@/ui/colors';
import { launch_screen } from '@/ui/images';

/** Offers a user without a pen to add one. */
export default function AddPenAlert() {
  const { top } = useSafeAreaInsets();
  // The prompts that come next wait for this one, however it is left.
  useEffect(() => () => void dispatch(changeHasShowAddPenAlert(true)), []);
  // `replaceRoute` puts `AddPen` in the place of this page, so going back from there doesn't lead
  // here again. It is handed to `checkPermission` as a callback and not called directly.
  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <TextButton title="跳过" color={colors.secondary} onPress={goBack} style={styles.skip} />
      <View style={styles.middle}>
        <Image source={launch_screen()} resizeMode="contain" style={styles.picture} />
      </View>
      <FootButton title="添加智能笔" onPress={() => void checkPermission(() => replaceRoute('AddPen'))} />
    </View>
  );
}

/**
 * The page centres its children, so `middle` has to stretch itself; the picture's percentages are
 * taken from its size.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white, alignItems: 'center' },
  skip: { alignSelf: 'flex-end', height: 44, paddingHorizontal: 20 },
  middle: { flex: 1, alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center' },
  picture: { width: '80%', height: '80%' },
});
