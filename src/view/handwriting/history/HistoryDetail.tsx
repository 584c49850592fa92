/*
 * Shows the pages of one clear record in a pager and exports them as a PDF. The record's id comes
 * from the route, fetches the pages and is then put on each of them, so the viewer and the export
 * both carry it. PageRow and Pager share one index, and either can move it.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useQueryMaskPagesByRecordId } from '@/api/notebooks/clearRecords';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { ownUserType } from '@/platform/appType';
import { FootButton } from '@/ui/buttons/FootButton';
import { colors } from '@/ui/colors';
import { ListState } from '@/ui/lists/ListState';
import { PageRow } from '@/view/tea_pen/menu/PageRow';
import { sharePagesAsPdf } from '@/view/tea_pen/sharePagesAsPdf';
import { Pager } from '@/view/tea_pen/viewer/Pager';

/** The pages of one clear, with the strokes that it took off. */
export default function HistoryDetail() {
  const { id: recordId, title, qbId } = useParams('HistoryDetail');
  useNavHeader(title, colors.white);
  const query = useQueryMaskPagesByRecordId({ recordId });
  // Without the id a page would not say which clear it belongs to once it is handed on.
  const pages = query.list.map((page) => ({ ...page, recordId }));
  // Counts from 0 and is used directly to look up the page whose owner is passed to Pager as
  // studentId.
  const [index, show] = useState(0);
  // The export gets copies with isQueryHistory set to 0, so the pages on screen keep their own
  // values.
  const share = () => sharePagesAsPdf({ title, pagesOf: () => pages.map((page) => ({ ...page, isQueryHistory: 0 })) });
  return (
    <View style={styles.page}>
      <View style={styles.page}>
        {pages.length === 0 ? (
          <ListState query={query} emptyTitle="暂无页面" />
        ) : (
          <>
            <PageRow total={pages.length} index={index} onPageChange={show} />
            <Pager
              pages={pages}
              index={index}
              qbId={qbId}
              userType={ownUserType()}
              studentId={pages[index]?.userOrStudentId}
              followsPen={false}
              isShowReload={false}
              showSwitchSize
              onPageChange={show}
            />
          </>
        )}
      </View>
      <FootButton title="导出PDF" enabled={!!query.data} onPress={() => void share()} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white } });
