/*
 * Lays out the home screen: a banner, the tabs of works, `FloatBottomView`, and
 * `MoveUploadStrokes` while strokes wait to be uploaded. The pen's state goes into the header.
 */
import { StyleSheet, View } from 'react-native';
import { useHeaderRight } from '@/nav/useHeaderRight';
import { Bander } from '@/service/notices/Bander';
import { useSelector } from '@/store/store';
import { colors } from '@/ui/colors';
import { RoomBelow } from '@/ui/lists/PagedList';
import { FloatBottomView } from './FloatBottomView';
import { MoveUploadStrokes } from './MoveUploadStrokes';
import { PenWorkRight } from './PenWorkRight';
import { PenWorkTab } from './PenWorkTab';

const bannerType = 40;

/** A teacher's home for pen work. */
export default function TeaPenWork() {
  useHeaderRight(PenWorkRight);
  // Comparing inside the selector yields a boolean, so a fall from 5 to 4 waiting doesn't render
  // the screen again; only reaching or leaving 0 does.
  const hasWaitingStrokes = useSelector(({ smart_pen }) => smart_pen.waitUploadData > 0);
  return (
    <View style={styles.page}>
      <Bander type={bannerType} />
      <RoomBelow value={100}>
        <PenWorkTab />
      </RoomBelow>
      <FloatBottomView />
      {hasWaitingStrokes && <MoveUploadStrokes />}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.page } });
