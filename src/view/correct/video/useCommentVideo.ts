/*
 * Lets a teacher record, send, discard and play comment videos for the student being marked.
 * Recording and playing first settle on a question, by the sheet or directly, while sending uses
 * the question and student remembered from the time of recording. The whole work can be chosen
 * too: it goes through the same path as a question whose `topicId` is the id of the work.
 */
import { useLayoutEffect, useRef } from 'react';
import { useQueryMicroLessonsWithTeacherMut, useQuerySingleTopic } from '@/api/lessons/microLessons';
import { lessonSubject } from '@/domain/lessons/lessonUpload';
import { isRunning } from '@/domain/lessons/mediaRecord';
import { pickerFor, type MicroLesson } from '@/domain/lessons/microLesson';
import type { QuestionBox } from '@/domain/marking/mark';
import { topicInfoOf, type TopicInfo } from '@/domain/marking/topicInfo';
import type { QuestionBankTopicDomain } from '@/domain/works/question';
import { navigate } from '@/nav/navigation';
import { Toast } from '@/popup/Toast';
import { publishSelect } from '@/service/recording/openers';
import { publishRecording } from '@/service/recording/publishRecording';
import { getLoginStatus } from '@/store/loginState';
import { changeTopicId } from '@/store/slices/correct';
import { dispatch, useSelector } from '@/store/store';
import type { Marking } from '@/view/correct/session/useMarking';
import type { MarkedWork } from '@/view/correct/session/useWorkToMark';
import { playLesson } from '@/view/mediarecord/player/playLesson';
import { chooseTopic } from './ChooseTopic';

export interface CommentSetting {
  work: MarkedWork;
  marking: Marking;
  /** Those on show. */
  boxes: QuestionBox[];
  /** The question that a recording is filed under. */
  about: TopicInfo;
  /** On the screen that marks by question. */
  isFromSingle?: boolean;
  /** Exactly one question is being marked. */
  queryMic?: boolean;
}

/** Recording, sending and playing the videos in which a teacher comments on a student's work. */
export function useCommentVideo({ work, marking, boxes, about, isFromSingle, queryMic = false }: CommentSetting) {
  const { studentId, recorder } = marking;
  const { periodId, qbId: bankId = '', isQbOrQbr = 2 } = work.keys;
  // An empty `periodId` falls back to the bank's id. `play` and `publish` compare a `topicId` with
  // this value to recognise the whole work.
  const qbId = periodId || bankId;
  const teacherId = getLoginStatus().user?.id ?? '';
  const videos = useQuerySingleTopic({ topicId: about.topicId, studentId, teacherId, enable: queryMic });
  // With one box on show, discarding keeps the chosen topic; the flag also goes along when a video
  // is sent.
  const noClear = boxes.length === 1;

  function withQuestion(submit: (question: QuestionBankTopicDomain) => void) {
    // Several boxes can belong to one question, which should be offered once.
    const ids = [...new Set(boxes.map(({ yqId }) => yqId))];
    // An id without a row is dropped: ids a and x with a row for a alone give [a].
    const questions = ids.flatMap((id) => work.rows.find((row) => row.id === id) ?? []);
    const wholeWork = { id: qbId, topicId: qbId, questionNumber: '全部' };
    // One question on the by-question screen needs no sheet. That screen is not offered the whole
    // work either.
    if (isFromSingle && ids.length === 1) questions.forEach(submit);
    else chooseTopic({ questions: isFromSingle ? questions : [wholeWork, ...questions], submit });
  }

  function play({ topicId }: QuestionBankTopicDomain) {
    // With `qbId` 7, the whole work asks by { isQbt: 1, qbId: 7 }, and a question with topic 12 by
    // { topicId: 12 }.
    const filter = { studentId, teacherId, ...(topicId === qbId ? { isQbt: 1, qbId } : { topicId }) };
    function opens(found: MicroLesson[] | null) {
      // Two are enough to decide: none gives a message, one plays at once, more open the list.
      const [item, another] = found ?? [];
      if (!item) Toast.error('该题目暂无视频');
      else if (another) navigate('VideoPlayList', filter);
      else playLesson(item);
    }
    useQueryMicroLessonsWithTeacherMut.start(filter, { opens });
  }

  // Marking can go on while a video is paused or waits to be sent: it must not reach the next child's family.
  const isRecording = useSelector(({ media }) => isRunning(media.status));
  const lastRecorded = useRef({ ...about, studentId });
  // Without dependencies this runs after every render, so the ref follows the screen while the
  // recording runs and keeps its last value afterwards.
  useLayoutEffect(() => {
    if (isRecording) lastRecorded.current = { ...about, studentId };
  });

  async function publish() {
    const path = await recorder.stop();
    // Without a file there is nothing to send.
    if (!path) return;
    const { qbTypeId, ...recorded } = lastRecorded.current;
    // A video about the whole work is sent without a topic.
    const topicId = recorded.topicId === qbId ? undefined : recorded.topicId;
    const subject = lessonSubject({ qbId: bankId, periodId, isQbOrQbr, topicId, qbTypeId });
    publishRecording({
      path,
      topicId,
      chooseScope: publishSelect,
      picker: pickerFor(work.workItem),
      ending: '点评视频',
      params: { ...subject, isStudent: 0, studentId: recorded.studentId },
      flags: { isFromSingle: true, noClear, needQueryMic: queryMic },
    });
  }

  return {
    hasVideos: queryMic && videos.list.length > 0,
    record: () =>
      withQuestion((question) => {
        // The choice is in the store before the recorder starts.
        dispatch(changeTopicId(topicInfoOf(question)));
        void recorder.start();
      }),
    play: () => withQuestion(play),
    publish,
    discard() {
      recorder.discard();
      if (!noClear) dispatch(changeTopicId(''));
    },
  };
}
