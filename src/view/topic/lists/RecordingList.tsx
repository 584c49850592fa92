/*
 * Runs a list whose questions get their server ids when they are added, not when they are saved.
 * Opening obtains the work and creates its next question, and the add button creates one more;
 * both go through `create`, which remembers whether the last addition was answered. Later edits
 * are saved by `useListUpdate`. Recording saves first, then learns outstanding ids, and only then
 * leaves with the question.
 */
import { useRef, useState } from 'react';
import { useForceAddNeatenQbtV2Mutation, useStoredQuestionsMutation } from '@/api/works/workQuestions';
import { blankQuestion, isBlank, type EditedQuestion } from '@/domain/editing/editedQuestion';
import { rowOf } from '@/domain/editing/questionRows';
import { MediaRecordStatus } from '@/domain/lessons/mediaRecord';
import { isHeading } from '@/domain/works/question';
import { editorTypes } from '@/domain/works/questionTypes';
import type { Origin } from '@/nav/origin';
import { useSteps } from '@/nav/useSteps';
import { Toast } from '@/popup/Toast';
import { store } from '@/store/store';
import type { ReceivingWork } from '../useLessonWork';
import { hasTyped, leaveForRecorder, useAskToSave } from './leaving';
import { QuestionList } from './QuestionList';
import { useListUpdate } from './useListUpdate';
import { useOpening } from './useOpening';
import { useQuestionList } from './useQuestionList';

interface RecordingListProps {
  /** Asked when the list opens. */
  getWork: () => Promise<ReceivingWork | undefined>;
  /** The questions that the work has; none for a new work. */
  oldList?: EditedQuestion[];
}

/** Questions that are typed to record lessons on; each is on the server from the moment it is added. */
export function RecordingList({ getWork, oldList }: RecordingListProps) {
  const [work, setWork] = useState<ReceivingWork>();
  const { qbId = '', title: name } = work ?? {};
  // A new work shows its first row at once, still without an id, and `opening` names it later.
  // With `oldList` nothing is shown until the next question exists on the server.
  const list = useQuestionList('MovieRecord', editorTypes, () =>
    oldList ? [] : [rowOf({ ...blankQuestion('1.'), qbTypeId: undefined }, true)],
  );
  const update = useListUpdate(list, qbId, oldList);
  const { isBusy, run } = useSteps();
  const [hasAdded, setAdded] = useState(false);

  /** The reply to the last addition was lost: the work may have a question that the list doesn't know. */
  const isUncertain = useRef(false);
  // Ids of rows deleted here count as known too; otherwise a blank question that was just deleted
  // could be taken for the lost one.
  async function findLost(questionRegroupId: string) {
    const stored = await useStoredQuestionsMutation.send({ questionRegroupId });
    const { rows, deleted } = list.now();
    const listed = [...rows, ...deleted.map(({ row }) => row)].map(({ question }) => question);
    const known = new Set([...(oldList ?? []), ...listed].map(({ id }) => id));
    return stored?.detailList?.find((question) => !isHeading(question) && isBlank(question) && !known.has(question.id));
  }

  async function create(questionBankId: string, questionNumber: string) {
    const lost = isUncertain.current && (await findLost(questionBankId));
    // Raised before the request and lowered only after an answer, so an addition that throws
    // leaves it up. The next call then looks for the lost question first and adopts it, instead of
    // creating a second blank one.
    isUncertain.current = true;
    const added = lost || (await add(questionBankId, questionNumber));
    isUncertain.current = false;
    return added;
  }
  function add(questionBankId: string, questionNumber: string) {
    const last = list.now().rows.at(-1)?.question.id;
    // The new question is placed by the id of the last row. If there is none, the work is named
    // instead, with the last old question's id, '' for an empty `oldList`, or undefined for a new
    // work.
    const place = last ? { id: last } : { questionBankId, id: oldList && (oldList.at(-1)?.id ?? '') };
    const { topicContent, answerContent, answerLine, qbTypeId } = blankQuestion(questionNumber);
    return useForceAddNeatenQbtV2Mutation.send({
      topicContent,
      answerContent,
      answerLine,
      qbTypeId,
      questionNumber,
      isQbOrQbr: 2,
      ...place,
    });
  }
  async function withNextQuestion(questionBankId: string) {
    // Unshown questions count too: with 3 in `oldList` and 2 rows the next number is "6.".
    const number = `${(oldList?.length ?? 0) + list.now().rows.length + 1}.`;
    const { id, topicId } = await create(questionBankId, number);
    return [...list.now().rows, rowOf({ ...blankQuestion(number), id, topicId, createTime: Date.now() }, !oldList)];
  }

  const opening = useOpening(async () => {
    // A retry after a failed creation keeps the work it already has, so `getWork` isn't asked for
    // another.
    const opened = work ?? (await getWork());
    if (!opened) return;
    setWork(opened);
    const [first] = list.now().rows;
    if (oldList) list.load(await withNextQuestion(opened.qbId));
    else if (first) list.identify(first.key, await create(opened.qbId, '1.'));
  });
  const isReady = !!work && !opening.isLoading && !opening.isError && !isBusy;

  async function addNext() {
    list.replace(await withNextQuestion(qbId));
    // `replace` has counted an edit, so saving is now enabled while adding is not. Only a
    // successful save turns that round, which allows one addition per save.
    setAdded(true);
  }
  async function save() {
    await update.save();
    setAdded(false);
  }
  useAskToSave(hasTyped(list), async () => !!work && run(save));

  async function record(key: number, from: Origin) {
    if (store.getState().media.status !== MediaRecordStatus.Idle) return Toast.error('当前有录制在进行');
    if (list.isUnsaved) await save();
    await update.learnIds();
    // Looked up only now, since the save and `learnIds` may both have replaced the row, and the
    // recorder needs its `topicId`.
    const row = list.now().rows.find((one) => one.key === key);
    if (row && from.isOnTop()) leaveForRecorder(row.question, { qbId, name, imageType: 'base64' });
  }

  return (
    <QuestionList
      list={list}
      needs={[opening]}
      record={(key) => isReady && void run((from) => record(key, from))}
      buttons={[
        { title: '保存', enabled: isReady && list.isUnsaved, onPress: () => void run(save) },
        { title: '新增', enabled: isReady && !hasAdded, onPress: () => void run(addNext) },
      ]}
    />
  );
}
