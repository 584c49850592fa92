import { answerIn, savedIn, type BoxesByPage } from './boxes';
import { asSaved, isAmong } from './canvasData';
import type { QuestionBox } from './mark';
import type { SavedMark } from './savedMark';
import type { UserMarkCanvasData, UserMarkDomain } from './userMark';

/** What a save has sent for one box, and the record of the answer in it that the school has named. */
export interface SavedRecord extends UserMarkDomain {
  sfsId?: string;
}

/** The school may have more by now: what somebody else has added since. */
const isKnownIn = (marks: UserMarkCanvasData[], { canvasDatas }: SavedRecord) =>
  canvasDatas.every((mark) => isAmong(marks, mark));

/** One student's boxes as these saves have left them. */
export function boxesAfter(boxes: BoxesByPage, records: SavedRecord[]): BoxesByPage {
  function saved(box: QuestionBox): QuestionBox {
    const record = records.find(({ markId }) => markId === box.id);
    if (!record || isKnownIn(savedIn(box), record)) return box;
    const { isCorrect, userScore, canvasDatas, sfsId: id = answerIn(box)?.id } = record;
    const answer = id ? { ...answerIn(box), id, questionBankTopicId: box.yqId, isCorrect, userScore } : undefined;
    const userMarkCanvasDatas = canvasDatas.map((mark) => asSaved(mark));
    return { ...box, userMarkDomain: { userMarkCanvasDatas, studentFlawSweeperDomain: answer } };
  }
  return Object.fromEntries(Object.entries(boxes).map(([page, onPage]) => [page, onPage.map(saved)]));
}

/** The same for all marks on one page. */
export const marksAfter = (marks: SavedMark[], records: SavedRecord[]): SavedMark[] =>
  records.reduce((all, record) => {
    const isIn = ({ id }: SavedMark) => id === record.markId;
    if (isKnownIn(all.filter(isIn), record)) return all;
    return [...all.filter((mark) => !isIn(mark)), ...record.canvasDatas.map((mark) => asSaved(mark))];
  }, marks);
