/*
 * Lets a teacher tick which of her published works belong to a record, then saves the ticks as
 * links. The works come from a paged query and the starting ticks from the record's present links.
 * Ticks live in local state and reach the server only on confirming. The sheet closes after a
 * successful save, or earlier to preview a work.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { saveLinks, useOcSfDetails } from '@/api/research/links';
import { useWorkListData } from '@/api/works/workLists';
import { linkedIds } from '@/domain/research/links';
import type { OpenCourse } from '@/domain/research/openCourse';
import { formatDate } from '@/domain/time/time';
import { toggled } from '@/domain/toggled';
import type { Work } from '@/domain/works/work';
import { defineSheet, type PopupProps } from '@/popup/define';
import { colors } from '@/ui/colors';
import { LoadingMoreStatus } from '@/ui/lists/LoadingMore';
import { PagedList } from '@/ui/lists/PagedList';
import { Link } from '../cards/cardLines';
import { PickerFrame } from '../pickers/PickerFrame';
import { TickRow } from '../pickers/TickList';
import { previewLinkedWork } from './previewLinkedWork';

export const relatedWorkComponentName = 'RelatedWork';

interface RelatedWorkProps extends PopupProps {
  item: OpenCourse;
  /**
   * Selects both the works on offer and the record's links, so the ticks and the list are of one
   * kind.
   */
  qrType: number;
  subTitle: string;
}

/** Ticks the teacher's works that go with a record. */
function RelatedWork({ item, qrType, subTitle, hide, hideThen }: RelatedWorkProps) {
  const works = useWorkListData({ qrType });
  // Read already by the screen below.
  const links = useOcSfDetails(item.id, qrType).list;
  // Computed once, when the sheet mounts, so later reads of the links do not undo the user's
  // ticks. It starts from the links and not from the works: a linked work on a page not yet loaded
  // stays ticked.
  const [ticked, setTicked] = useState(() => linkedIds(links));
  // Passes the links as read along with the ticks. If saving fails, hide is not called and the
  // ticks remain.
  const onPress = () => saveLinks(item.id, qrType, links, ticked).then(hide);
  const row = ({ item: work }: { item: Work }) => (
    <View style={styles.row}>
      <View style={styles.rest}>
        <TickRow
          name={work.name}
          checked={ticked.includes(work.id)}
          onPress={() => setTicked(toggled(ticked, work.id))}
        />
        <Text style={styles.time}>{work.createTime && formatDate(work.createTime, 'yyyy.MM.dd HH:mm')}</Text>
      </View>
      <Link title="预览" hasArrow onPress={() => hideThen(() => previewLinkedWork(work))} />
    </View>
  );
  return (
    <PickerFrame title={`关联${subTitle}`} hide={hide} confirm={{ onPress }}>
      <PagedList
        query={works}
        renderItem={row}
        emptyTitle={`您还没有发布过${subTitle}\n请先去【创建作业】里发布`}
        endStatus={LoadingMoreStatus.compelete}
        onEndReachedThreshold={0.9}
      />
    </PickerFrame>
  );
}

export const relateWorks = defineSheet(relatedWorkComponentName, RelatedWork);

/**
 * The time is pulled up over the tick row by its negative margin, so it ignores touches and a
 * press on it still ticks the work.
 */
const styles = StyleSheet.create({
  row: {
    paddingRight: 12,
    paddingBottom: 8,
    borderBottomWidth: 1,
    borderColor: colors.line,
    flexDirection: 'row',
    alignItems: 'center',
  },
  rest: { flex: 1 },
  time: { marginTop: -8, marginLeft: 41, fontSize: 12, color: colors.hint, pointerEvents: 'none' },
});
