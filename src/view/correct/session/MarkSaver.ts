import { Keyboard } from 'react-native';
import { uploadService } from '@/api/core/uploadService';
import { postSubmission } from '@/api/works/postSubmission';
import { fetchedBoxes, type MarksQuestion } from '@/api/works/userMarks';
import { boxesOn } from '@/domain/marking/boxes';
import type { MarkItem } from '@/domain/marking/mark';
import { generatedMarks, submitData, type Filling } from '@/domain/marking/submission';
import type { QuestionBankTopicDomain } from '@/domain/works/question';
import { Toast } from '@/popup/Toast';
import { changeShowScore } from '@/store/slices/correct';
import { dispatch } from '@/store/store';
import { addMarks, dropEmptyComments, marking, removeMarks, replaceMark } from './drawnMarks';

interface SaverInputs {
  /** Names the current student's boxes. */
  asked(): MarksQuestion;
  questions: QuestionBankTopicDomain[];
  /** What the page's boxes without new marks get at a save. */
  fill?: Filling;
  onSaved(studentId: string): void;
}

type Step = () => Promise<unknown>;

const ignore = () => undefined;
const isOneOf = (marks: MarkItem[]) => (mark: MarkItem) => marks.some(({ key }) => key === mark.key);

/** Runs saves and changes of student or page one after the other, so that marks go where they were drawn. */
export class MarkSaver {
  /** None once the screen has closed. */
  private inputs?: SaverInputs;
  private lastStep: Promise<unknown> = Promise.resolve();
  private steps = 0;
  private readonly stamps = new Set<Promise<unknown>>();

  use(inputs: SaverInputs | undefined) {
    this.inputs = inputs;
  }

  /** Waits its turn. A failed save, of which the user is told, ends the step. */
  request(step: Step) {
    this.steps++;
    this.lastStep = this.lastStep
      .then(() => this.inputs && step())
      .catch(ignore)
      .finally(() => this.steps--);
  }

  /** Ignored while another step is under way. */
  press(step: Step) {
    if (this.steps === 0) this.request(step);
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
    dropEmptyComments();
    while (this.inputs && marking().allList.length > 0) await this.save();
    if (this.inputs) change?.();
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

  private async stampsPictured() {
    if (this.stamps.size === 0) return;
    const endLoading = Toast.loading('正在处理');
    // More may be placed meanwhile.
    while (this.stamps.size > 0) await Promise.all(this.stamps);
    endLoading();
  }

  async save(fill = this.inputs?.fill) {
    const asked = this.inputs?.asked();
    if (!asked?.studentId) throw new Error('Nobody is being marked');
    const boxes = await fetchedBoxes(asked);
    await this.stampsPictured();
    if (!this.inputs) return;
    Keyboard.dismiss();
    dropEmptyComments();
    dispatch(changeShowScore(false));

    const { allList: drawn, pageData, scale } = marking();
    const marked = { studentId: asked.studentId, periodId: asked.periodId, boxes, questions: this.inputs.questions };
    const untouched = boxesOn(boxes, pageData).filter(({ id }) => !drawn.some(({ info }) => info.id === id));
    const generated = fill ? generatedMarks(untouched, fill, marked, scale, Math.random) : [];
    const submission = submitData(drawn, marked);
    submission.totalData.push(...generated.map(({ record }) => record));
    if (submission.totalData.length === 0) return;

    const shown = generated.map(({ mark }) => mark);
    addMarks(...shown);
    try {
      await postSubmission(submission, asked);
    } finally {
      // Left after a failure, they would count as the teacher's own at the next save.
      removeMarks(isOneOf(shown));
    }
    removeMarks(isOneOf(drawn));
    this.inputs?.onSaved(asked.studentId);
  }
}
