import type { SavedMark } from '@/domain/marking/savedMark';
import type { Call } from '../../calls/call';
import type { BoxMarks } from '../../records/answers';
import type { Disclosure } from '../works/familyGets';

/** A box's `userMarkCanvasDatas`: the marks as they were posted, with what the apps read of them first. */
export function savedMarks({ db, origin }: Call, { boxId, marks }: BoxMarks, { scores }: Pick<Disclosure, 'scores'>) {
  const qbtId = db.boxes.get(boxId).questionId;
  const shown = scores
    ? marks
    : marks.filter(({ className }) => className !== 'Score').map((mark) => ({ ...mark, score: undefined }));
  return shown.map((mark): SavedMark => ({
    ...mark,
    qbtId,
    fullJson: JSON.stringify(mark),
    pointArrayJson: mark.pointArray && JSON.stringify(mark.pointArray),
    url: mark.className === 'Mark' ? `${origin}/marks/${mark.type}.svg` : undefined,
  }));
}
