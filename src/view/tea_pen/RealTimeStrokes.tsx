/*
 * Follows the live pen point in the store to the record of its page. Depending on the record's
 * isJump, the screen either draws the page itself or gives way to the work's own screen. Until a
 * first record is found it shows the state of the query.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useOneMaskPage } from '@/api/pens/writtenPages';
import { save_stu_work_subject } from '@/config/storageKeys';
import { UserType } from '@/domain/account/user';
import type { MaskPageDomain } from '@/domain/pens/maskPage';
import { isWide } from '@/domain/works/pageLayout';
import { goBack, replaceRoute } from '@/nav/navigation';
import { useViewDidAppear } from '@/nav/useViewDidAppear';
import { storage } from '@/platform/storage/storage';
import { useLoginUserStudent } from '@/store/loginState';
import { useSelector } from '@/store/store';
import { colors } from '@/ui/colors';
import { ListState } from '@/ui/lists/ListState';
import { askToClearPages } from './clearing/askToClearPages';
import { TopMenu } from './menu/TopMenu';
import { useLandscape, useTurnForWidePage } from './useLandscape';
import { PageButtons } from './viewer/PageButtons';
import { ScrolledPage } from './viewer/ScrolledPage';

/**
 * Value 0 leads on to the work, while 1 keeps the page on this screen.
 */
const opensWork = ({ isJump }: MaskPageDomain) => isJump === 0;

/** The page that the pen writes on; a page's record may come later than its first points. */
function useWrittenPage() {
  // A point marked with ignorePageId counts as having no page, so it can't lead the screen
  // elsewhere.
  const pageId = useSelector(({ smart_pen: { realTimeReceivePenPointData: point } }) =>
    point?.ignorePageId ? undefined : point?.pi,
  );
  const pt = useSelector(({ smart_pen }) => smart_pen.realTimeReceivePenPointData?.pt) ?? 0;
  const query = useOneMaskPage(pt, pageId);
  const found = query.data;
  // Holds the last record found. When the pen moves to a page whose record isn't there yet, the
  // former page stays on the screen instead of a gap.
  const [page, setPage] = useState(found ?? undefined);
  // Setting state while rendering makes React render again at once, before the children. The
  // comparison is what ends this; without it the component would loop.
  if (found && found !== page) setPage(found);
  return { written: page, query };
}

/** Follows the current child's pen: to the page that it writes on, or to the work that the page belongs to. */
export default function RealTimeStrokes() {
  const student = useLoginUserStudent();
  const { written, query } = useWrittenPage();
  // Left undefined for a page that opens its work, so its strokes aren't drawn here just before
  // the screen is replaced.
  const page = written?.isJump === 1 ? written : undefined;
  const isLandscape = useLandscape();
  const hasAppeared = useViewDidAppear();
  // Turning waits until the screen has appeared, and then only a wide page asks for it.
  useTurnForWidePage(hasAppeared && !!page && isWide(page), isLandscape);

  // Depends on the record and not on the point, so writing on within one page neither stores nor
  // navigates again.
  useEffect(() => {
    if (!written) return;
    const { isQbOrQbr, subjectId, name = '', qbId, periodIdList } = written;
    // Done before the jump and also for pages that stay here. A missing subject leaves the stored
    // one as it was.
    if (isQbOrQbr === 1 && subjectId) storage.set(save_stu_work_subject, subjectId);
    // Of several periods the first is taken: a list of 7 and 8 gives 7, and a missing or empty
    // list gives null.
    if (opensWork(written))
      replaceRoute('TeaPenStrokes', { name, isQbOrQbr, qbId, periodId: periodIdList?.[0] ?? null });
  }, [written]);

  const { top } = useSafeAreaInsets();
  const { height } = useWindowDimensions();
  // The top inset is padding here and is taken off maxHeight too, so with 800 and 40 the page gets
  // 760.
  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      {!written && <ListState query={query} empty={null} />}
      {page && (
        <ScrolledPage
          pageData={page}
          qbId={page.qbId}
          userType={UserType.teacher}
          studentId={student?.id}
          maxHeight={height - top}
        />
      )}
      <PageButtons isLandscape={isLandscape} />
      <TopMenu
        containerStyle={{ top: top + 16 }}
        isShowSvg={false}
        backAction={goBack}
        cleanAction={(isHistory) =>
          page && student && void askToClearPages({ writers: [student], pages: [page], isHistory })
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.white } });
