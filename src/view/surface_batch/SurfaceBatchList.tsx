/*
 * Lists the teacher's classes and marks the one in which face-to-face marking is running. The
 * classes come from a query, but the running one comes from the live record that the screen
 * listener accompanies. Leaving the list ends a marking that is still going on.
 */
import { useEffect } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useQueryOwnMonitorScreenMsgV2s } from '@/api/lessons/screens';
import { isMarkingRunning, marking } from '@/domain/lessons/screen';
import { navigate } from '@/nav/navigation';
import { leaveMarking } from '@/service/sharedScreen/changes';
import { latestRecord, useLiveRecord } from '@/service/sharedScreen/liveRecord';
import { useScreenDataListener } from '@/service/sharedScreen/useScreenDataListener';
import { CreateButton } from '@/ui/buttons/CreateButton';
import { cardList } from '@/ui/cards/CardList';
import { colors } from '@/ui/colors';
import { ListState } from '@/ui/lists/ListState';
import { SurfaceBatchItem } from './SurfaceBatchItem';

/** Who leaves the list ends the marking that still runs. A lecture isn't hers to end from here. */
function endMarking() {
  // The record is read when this runs, on unmount; a value taken from the first render would be
  // out of date by then.
  if (isMarkingRunning(latestRecord())) leaveMarking(marking.stopScreen());
}

/** The teacher's classes for face-to-face marking. */
export default function SurfaceBatchList() {
  const query = useQueryOwnMonitorScreenMsgV2s();
  // Before the listener goes, and the record with it.
  useEffect(() => endMarking, []);
  // React runs cleanups in the order their effects were declared, so this call must stay below the
  // effect above.
  useScreenDataListener();
  const live = useLiveRecord();
  // Without a running marking this is undefined, which matches no class, so the cards show as
  // idle. It is also the list's extraData: FlatList would otherwise not redraw its rows when only
  // the running class changes.
  const inProgressClassId = isMarkingRunning(live) ? live.classId : undefined;
  return (
    <View style={styles.screen}>
      <FlatList
        data={query.data?.organClasses}
        extraData={inProgressClassId}
        renderItem={({ item }) => <SurfaceBatchItem item={item} isRunning={item.id === inProgressClassId} />}
        ListEmptyComponent={<ListState query={query} emptyTitle="您还没有班级，可先创建学习小组" />}
        {...cardList}
      />
      <CreateButton title="创建学习小组" onPress={() => navigate('ClassManager')} />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.page } });
