import { Keyboard } from 'react-native';
import { isRefusal, type ReplyEnvelope } from '@/api/core/envelope';
import { networkText } from '@/api/core/handlerError';
import { uploadService } from '@/api/core/uploadService';
import { postSubmission } from '@/api/works/postSubmission';
import { fetchedBoxes, type MarksQuestion } from '@/api/works/userMarks';
import { boxesOn } from '@/domain/marking/boxes';
import type { MarkItem, QuestionBox } from '@/domain/marking/mark';
import { rescaledMarks } from '@/domain/marking/scoring';
import { generatedMarks, submitData, type Filling, type Marked } from '@/domain/marking/submission';
import { bareNumber, type QuestionBankTopicDomain } from '@/domain/works/question';
import { Toast } from '@/popup/Toast';
import { changeSentList, changeShowScore } from '@/store/slices/correct';
import { dispatch } from '@/store/store';
import {
  addMarks,
  dropEmptyComments,
  giveBack,
  isOneOf,
  lockMarks,
  marking,
  marksOnShow,
  marksOutOfSight,
  markUnderWay,
  removeMarks,
  replaceMark,
} from './drawnMarks';

interface SaverInputs {
  /** Names the current student's boxes. */
  asked(): MarksQuestion;
  /** As the screen shows them, and with the full scores that hold now. */
  questions: QuestionBankTopicDomain[];
  currentQuestions(): Promise<QuestionBankTopicDomain[]>;
  /** What the page's boxes without new marks get at a save. */
  fill?: Filling;
  /** Marks on show were saved. */
  onSaved(studentId: string): void;
}

type Step = () => Promise<unknown>;

const ignore = () => undefined;

/**
 * Runs saves and changes of student or page one after the other, so that marks go where they were drawn. Only what is
 * being saved is locked meanwhile: marking goes on.
 */
export class MarkSaver {
  /** None once the screen has closed. */
  private inputs?: SaverInputs;
  private lastStep: Promise<unknown> = Promise.resolve();
  private steps = 0;
  private readonly stamps = new Set<Promise<unknown>>();
  /** Of the mark that was under way at the latest press: with that the teacher has finished it. */
  private finishedKey?: number;

  use(inputs: SaverInputs | undefined) {
    this.inputs = inputs;
  }

  /** Waits its turn. A failed save, of which the user is told, ends the step. */
  request(step: Step) {
    const finishedKey = markUnderWay()?.key;
    this.steps++;
    this.lastStep = this.lastStep
      .then(() => {
        this.finishedKey = finishedKey;
        return this.inputs && step();
      })
      .catch(ignore)
      .finally(() => this.steps--);
  }

  /** Ignored while another step is under way, but for what it says about the mark at hand. */
  press(step: Step) {
    if (this.steps === 0) this.request(step);
    else this.finishedKey = markUnderWay()?.key;
  }

  /** A stamp is saved with the picture of its box, and goes again when the school can't have that. */
  placeStamp(stamp: MarkItem, takePhoto: () => Promise<string>) {
    addMarks(stamp);
    const settled = takePhoto()
      .then(uploadService.uploadSingleImages, () => {
        if (this.inputs) Toast.error('标记失败，请重试');
      })
      .catch(ignore)
      .then((modelUrl) =>
        modelUrl
          ? replaceMark({ ...stamp, modelInfo: { ...stamp.modelInfo!, modelUrl } })
          : removeMarks(isOneOf([stamp])),
      )
      .finally(() => this.stamps.delete(settled));
    this.stamps.add(settled);
  }

  /** Saves until nothing is left that was drawn; `change` follows in the same instant, so no mark slips between. */
  async settle(change?: () => void) {
    do {
      await this.settleOnShow();
      await this.settleOutOfSight();
    } while (this.inputs && marking().allList.length > 0);
    if (this.inputs) change?.();
  }

  /** The same for a change that keeps the student: marks that were refused on another question may wait there. */
  async settleOnShow(change?: () => void) {
    while (this.hasMoreOnShow()) await this.save();
    if (this.inputs) change?.();
  }

  /** Question by question: one that is refused holds up no other. */
  settleOutOfSight = async () => {
    const marks = marksOutOfSight();
    const failures: unknown[] = [];
    for (const questionId of new Set(marks.map(({ info }) => info.yqId))) {
      try {
        await this.send(marks.filter(({ info }) => info.yqId === questionId));
      } catch (failure) {
        failures.push(failure);
        this.tellWhere(questionId, failure);
      }
    }
    if (failures.length > 0) throw failures[0];
  };

  /** The user can't see what the failure is about. */
  private tellWhere(questionId: string, failure: unknown) {
    const question = this.inputs?.questions.find(({ id }) => id === questionId);
    const reason = isRefusal(failure) ? (failure as ReplyEnvelope).errMsg : networkText;
    if (question) Toast.error(`题目${bareNumber(question)}：${reason}`);
  }

  /** What was begun during an earlier save is still being scored or typed: it belongs to the next press. */
  private hasMoreOnShow() {
    const begun = markUnderWay();
    if (begun && begun.key !== this.finishedKey) throw new Error('A mark is under way');
    dropEmptyComments();
    return !!this.inputs && marksOnShow().length > 0;
  }

  /** Answers, once it is its turn, whether all that was drawn is saved. */
  isSettled = () =>
    new Promise<boolean>((answer) =>
      this.request(() =>
        this.settle().then(
          () => answer(true),
          () => answer(false),
        ),
      ),
    );

  /** Saves what is on show. */
  async save(fill = this.inputs?.fill) {
    const { inputs } = this;
    Keyboard.dismiss();
    dropEmptyComments();
    dispatch(changeShowScore(false));
    const studentId = await this.send(marksOnShow(), fill);
    if (studentId && this.inputs) inputs?.onSaved(studentId);
  }

  /** Answers whose marks were saved, if there was anything to save. */
  private async send(drawn: MarkItem[], fill?: Filling) {
    const { inputs } = this;
    const asked = inputs?.asked();
    if (!inputs || !asked?.studentId) throw new Error('Nobody is being marked');
    lockMarks(drawn);
    const endLoading = Toast.loading('正在处理');
    try {
      const reads = [fetchedBoxes(asked), inputs.currentQuestions()] as const;
      const [boxes, questions] = await Promise.all([...reads, ...this.stamps]);
      if (!this.inputs) return undefined;
      const { studentId, periodId } = asked;
      const submission = submissionNow({ studentId, periodId, boxes, questions }, fill);
      if (submission.totalData.length > 0) await postSubmission(submission);
      if (this.inputs) dispatch(changeSentList([]));
      return submission.totalData.length > 0 ? studentId : undefined;
    } catch (failure) {
      // Left among them, generated marks would count as the teacher's own at the next save.
      if (this.inputs) giveBack(isOneOf(drawn));
      throw failure;
    } finally {
      endLoading();
    }
  }
}

/** The locked marks, and those that fill the page's other boxes: they are on show from now on. */
function submissionNow(marked: Marked, fill?: Filling) {
  const { sentList, allList, pageData, scale } = marking();
  const hasMarks = ({ id }: QuestionBox) => [...sentList, ...allList].some(({ info }) => info.id === id);
  const untouched = boxesOn(marked.boxes, pageData).filter((box) => !hasMarks(box));
  const generated = fill ? generatedMarks(untouched, fill, marked, scale, Math.random) : [];
  dispatch(changeSentList([...sentList, ...generated.map(({ mark }) => mark)]));
  const submission = submitData(rescaledMarks(sentList, marked.questions), marked);
  submission.totalData.push(...generated.map(({ record }) => record));
  return submission;
}
