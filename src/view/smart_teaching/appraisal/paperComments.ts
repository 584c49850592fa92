import type { EditedItem } from '@/domain/research/appraisal';
import type { CommentBox, RecordPage } from '@/domain/research/openCourse';
import { areaInPicture, boxesFromTop, inMillimetres, withPictures } from '@/domain/research/paperComments';
import { queryAllPointDataScopeCount } from '@/pen/penService';
import { openPicture } from '@/platform/media/openPicture';
import { Toast } from '@/popup/Toast';
import { pictureOfPage } from '@/view/tea_pen/sharePagesAsPdf';

const patience = 10_000;
/** In pixels. A cut travels as text inside its comment: more than the editor can show only makes that slow. */
const widestCut = 750;

/** Of one box that was looked at. */
type Finding = 'empty' | 'cut' | 'failed';

async function picturesOf(page: RecordPage, userId: string, tell?: (finding: Finding) => void): Promise<string[]> {
  const path = await pictureOfPage({ ...page, userOrStudentId: userId });
  const isWritten = async (box: CommentBox) =>
    (await queryAllPointDataScopeCount(userId, page.pageId, page.paperTypeInt, ...inMillimetres(box))) > 0;
  const boxes = boxesFromTop(page);
  const [picture, areWritten] = await Promise.all([path && openPicture(path), Promise.all(boxes.map(isWritten))]);
  const cuts: string[] = [];
  for (const [place, box] of boxes.entries()) {
    const cut =
      areWritten[place] &&
      picture &&
      (await picture.cutOut(areaInPicture(box, page, picture), widestCut).catch(() => ''));
    if (cut) cuts.push(cut);
    tell?.(cut ? 'cut' : areWritten[place] ? 'failed' : 'empty');
  }
  if (picture) picture.close();
  return cuts;
}

/** Those of the comments that get a picture of a written box. It never fails, and never takes long. */
export function commentsFromPaper(
  comments: EditedItem[],
  page: RecordPage,
  userId: string,
  tell?: (finding: Finding) => void,
): Promise<EditedItem[]> {
  return new Promise((end) => {
    let isOver = false;
    function finish(pictures?: string[]) {
      if (!pictures && !isOver) tell?.('failed');
      isOver = true;
      clearTimeout(timer);
      end(withPictures(comments, pictures ?? []));
    }
    const timer = setTimeout(finish, patience);
    picturesOf(page, userId, (finding) => isOver || tell?.(finding)).then(finish, () => finish());
  });
}

const toasts = {
  empty: () => Toast.error('未提取到您笔迹哦!'),
  cut: () => Toast.success('提取成功'),
  failed: () => Toast.error('提取失败'),
};

/** The same as the user asks for it. */
export function pickUpComments(comments: EditedItem[], page: RecordPage, userId: string) {
  const endLoading = Toast.loading('正在提取');
  return commentsFromPaper(comments, page, userId, (finding) => toasts[finding]()).finally(endLoading);
}
