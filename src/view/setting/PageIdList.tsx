/*
 * Lists the pages for which stored pen strokes exist for the current user, and turns a tapped page
 * into a shared picture. The query gives pairs of page and type numbers, and both are needed again
 * to generate the image.
 */
import { useEffect, useState } from 'react';
import { generateImage, queryAllPointDataPageId } from '@/pen/penService';
import { shareToChat } from '@/platform/share/shareToChat';
import { useLoginUserInfo } from '@/store/loginState';
import { RowsPage } from '@/ui/layout/RowsPage';
import { EmptyComponent } from '@/ui/lists/EmptyComponent';
import { MenuRows } from '@/ui/rows/MenuRows';
import { testPagePicture } from './testPage';

/** The pages on which the user has written, as far as this device knows. */
export default function PageIdList() {
  const { id: userId = '' } = useLoginUserInfo() ?? {};
  // Undefined until the query answers, so the empty notice appears only for a finished or failed
  // query. A change of user runs the query again.
  const [pages, setPages] = useState<{ pi: number; pt: number }[]>();
  useEffect(() => void queryAllPointDataPageId(userId).then(setPages, () => setPages([])), [userId]);

  // Sharing waits for the generated picture. The background is the test page's picture, whichever
  // row was tapped.
  const sharePicture = async (pageId: number, pageTypeInt: number) =>
    shareToChat(await generateImage(userId, pageId, pageTypeInt, testPagePicture()));
  return (
    <RowsPage>
      {pages?.length === 0 && <EmptyComponent title="暂无笔迹" />}
      <MenuRows
        rows={(pages ?? []).map(({ pi, pt }) => ({ title: `${pi}_${pt}`, onPress: () => void sharePicture(pi, pt) }))}
      />
    </RowsPage>
  );
}
