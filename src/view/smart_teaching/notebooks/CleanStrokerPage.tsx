/*
 * Shows the pages of one notebook and, after a confirmation, archives the writing in it. The page
 * query feeds both halves: the pager shows its list, and `archive` takes the same list to tell
 * which pages were written on. While there are no pages, `ListState` shows the state of the query
 * instead.
 */
import { StyleSheet, View } from 'react-native';
import { useOwnQbMaskPages } from '@/api/pens/maskPages';
import { useCleanOneUserQbStrokeMutation } from '@/api/research/researchNotebooks';
import { noClassId } from '@/domain/classes/organClass';
import type { MaskPageDomain } from '@/domain/pens/maskPage';
import type { BTHwDetail } from '@/domain/research/management';
import { currentOrigin } from '@/nav/origin';
import { useParams } from '@/nav/useParams';
import { clearWriting } from '@/pen/clearWriting';
import { confirm } from '@/popup/confirm';
import { FootButton } from '@/ui/buttons/FootButton';
import { ListState } from '@/ui/lists/ListState';
import { writtenPages } from '@/view/tea_pen/clearing/clearPages';
import { StrokesPager, usePageIndex } from '../pages/StrokesPager';

/**
 * Nothing is touched before the user confirms. Then the written pages and the request that
 * archives the notebook go to `clearWriting` together.
 */
async function archive(item: BTHwDetail, pages: MaskPageDomain[]) {
  const title = '此操作会将当前已有整本笔迹保存为历史记录，是否继续?';
  if (!(await confirm({ title, description: '<笔迹管理-"..."-历史记录-查看整本清除笔迹>' }))) return;
  // Taken before the clearing starts, since the user may have moved to another screen by the time
  // the request is sent.
  const from = currentOrigin();
  await clearWriting(writtenPages(item.userOrStudentId, pages), () =>
    useCleanOneUserQbStrokeMutation.send(item, { from }),
  );
}

/** The pages of a research notebook, which can be archived to start anew. */
export default function CleanStrokerPage() {
  const { item, userOrStudentId: studentId, currentIndex } = useParams('CleanStrokerPage');
  const query = useOwnQbMaskPages({ qbId: item.hwId, studentId, classId: noClassId });
  // Undefined means not read yet, which keeps the archive button off. A list that was read and is
  // empty leaves it on.
  const pages = query.data?.dataList;
  // The count is 0 until the answer comes. With a `currentIndex` of 2 and 5 pages arriving, the
  // third is shown; if the list later grows to 6, the last one is.
  const [index, setIndex] = usePageIndex(pages?.length ?? 0, currentIndex);
  return (
    <View style={styles.full}>
      <View style={styles.full}>
        {pages?.length ? (
          <StrokesPager data={pages} index={index} indexChange={setIndex} studentId={studentId} qbId={item.hwId} />
        ) : (
          <ListState query={query} emptyTitle="暂无页面" />
        )}
      </View>
      {/* Without the list of its pages, what this device holds of them would outlive the archive. */}
      <FootButton
        title="笔迹存档，启用新本"
        enabled={query.data !== undefined}
        onPress={() => void archive(item, pages ?? [])}
      />
    </View>
  );
}

const styles = StyleSheet.create({ full: { flex: 1 } });
