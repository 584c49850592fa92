/*
 * Merges other records into `item` or splits some out of it, depending on `isAdd`. The same flag
 * picks the query, the rows offered, the wording, the question before a tick and the mutation that
 * is sent. Ticks are held as ids and turned back into rows on each render, and the sheet closes
 * after a successful save.
 */
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import {
  useMergeOpenCourseDetailV3s,
  useMergeOpenCourseMutation,
  useSplitOpenCourseMutation,
} from '@/api/research/recordPages';
import { goesInto, RecordKind, type OpenCourse } from '@/domain/research/openCourse';
import { mergeQuestion, mergeWarning, pageNumbers } from '@/domain/research/pageTexts';
import { defineSheet, type PopupProps } from '@/popup/define';
import { colors } from '@/ui/colors';
import { PickerFrame } from './PickerFrame';
import { TickList } from './TickList';
import { toggledAfterAsking } from './toggledAfterAsking';

export const pageNumberComponentName = 'PageNumberManager';

interface PageNumberManagerProps extends PopupProps {
  item: OpenCourse;
  /** Other records go into this one; else some of its groups leave it. */
  isAdd: boolean;
}

function PageNumberManager({ item, isAdd, hide }: PageNumberManagerProps) {
  const { id, type, autoId } = item;
  const query = useMergeOpenCourseDetailV3s(isAdd, type, id);
  // When adding, only rows that `goesInto` accepts for `item` are offered. The other fields of the
  // query are passed on unchanged, since `TickList` takes a whole query.
  const candidates = { ...query, list: isAdd ? query.list.filter((row) => goesInto(row, item)) : query.list };
  const [ticked, setTicked] = useState<string[]>([]);
  // Follows the order of ticking. An id with no row in the list drops out, so the count and the
  // request rest on rows that are there.
  const rows = ticked.flatMap((tickedId) => candidates.list.find((row) => row.id === tickedId) ?? []);
  const verb = isAdd ? '添加' : '拆分';

  // Decides about the next tick. Without an `autoId` the first tick is added silently and the
  // second asks; with one, even the first asks. Splitting doesn't ask.
  const asks = isAdd && (!!autoId || rows.length > 0);
  const question = asks && (type === RecordKind.meeting ? mergeQuestion : mergeWarning);
  // A merge sends only the ids of the ticked rows, a split the rows themselves.
  const save = () =>
    isAdd
      ? useMergeOpenCourseMutation.send({ id, mergeOpenCourseIds: rows.map((row) => row.id) })
      : useSplitOpenCourseMutation.send({ id, hwMps: rows });
  // A split has to leave something behind: of 3 listed rows, 1 or 2 may be ticked but not all 3. A
  // merge may take them all.
  const enabled = rows.length > 0 && (isAdd || rows.length < candidates.list.length);
  // A rejected request skips `hide`, so the sheet stays open with its ticks.
  const onPress = () => save().then(hide);
  return (
    <PickerFrame title={`${verb}页码`} height={500} hide={hide} confirm={{ enabled, onPress }}>
      <Text style={styles.hint}>请选择需要{verb}的页码</Text>
      <TickList
        query={candidates}
        ticked={ticked}
        onToggle={(rowId) => void toggledAfterAsking(ticked, rowId, question).then(setTicked)}
        noteOf={pageNumbers}
        empty={<Text style={[styles.hint, styles.empty]}>您当前没有可关联的页码</Text>}
      />
    </PickerFrame>
  );
}

export const managePageNumbers = defineSheet(pageNumberComponentName, PageNumberManager);

const styles = StyleSheet.create({
  hint: { paddingHorizontal: 16, paddingVertical: 6, fontSize: 14, color: colors.hint },
  empty: { marginTop: 120, textAlign: 'center' },
});
