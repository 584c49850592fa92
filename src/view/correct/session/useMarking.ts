import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { followsWithin } from '@/api/core/sentLately';
import { useLatestAsk } from '@/api/core/useLatestAsk';
import { reloadWriteDetails, useOneStudentQbMarks, useWorkOrganOnePageQbWriteDetailsMut } from '@/api/works/userMarks';
import { lessonLimit, MediaRecordStatus } from '@/domain/lessons/mediaRecord';
import { sortList, waitsForMarks, type StudentWriteDetail } from '@/domain/marking/students';
import type { Filling } from '@/domain/marking/submission';
import { useLeaveGuard } from '@/nav/useLeaveGuard';
import { confirm } from '@/popup/confirm';
import { useRecorder } from '@/service/recording/useRecorder';
import { changeStudentClass, changeStudentId, endMarking } from '@/store/slices/correct';
import { changeCorrectStuId } from '@/store/slices/smartPen';
import { dispatch, useSelector } from '@/store/store';
import { hasUnsavedMarks, marking } from './drawnMarks';
import { MarkSaver } from './MarkSaver';
import { openCorrectionSettings, openStudentPicker } from './openers';
import type { MarkedWork } from './useWorkToMark';

interface MarkingOptions {
  /** When marking by question: those on show. */
  qbtIds?: string[];
  isPort?: boolean;
  /** false: a student whom the pen names waits. */
  hearsPen?: boolean;
  fill?: Filling;
  /** Who is marked first, once there are students. */
  firstOf(students: StudentWriteDetail[]): StudentWriteDetail | undefined;
  onSaved(studentId: string): void;
  /** A student was asked for, and is marked from now on. */
  onChosen?(): void;
}

const ignore = () => undefined;

function select(student?: StudentWriteDetail) {
  dispatch(changeStudentId(student?.studentId ?? ''));
  dispatch(changeStudentClass(student?.classId ?? ''));
}

/** The students of a marking screen, the one being marked, and the saving that every change of him waits for. */
export function useMarking({ keys, classIds, isAtWork, rows, currentRows }: MarkedWork, options: MarkingOptions) {
  const { qbtIds, isPort = true, hearsPen = true, fill, firstOf, onSaved, onChosen } = options;
  const [students, setStudents] = useState<StudentWriteDetail[]>([]);
  const studentId = useSelector(({ correct }) => correct.studentId);
  const studentClass = useSelector(({ correct }) => correct.studentClass);
  // Until there are students, the slice names the one of an earlier screen.
  const current = students.length > 0 ? { studentId, classId: studentClass } : { studentId: '', classId: '' };
  const boxesQuestion = (whose: typeof current) => ({ ...keys, type: 0, ...whose });
  const boxes = useOneStudentQbMarks(boxesQuestion(current), isAtWork);

  const [saver] = useState(() => new MarkSaver());
  useLayoutEffect(() => {
    const asked = () => boxesQuestion({ studentId: marking().studentId, classId: marking().studentClass });
    saver.use({ asked, questions: rows, currentQuestions: currentRows, fill, onSaved });
    return () => saver.use(undefined);
  });
  const recorder = useRecorder({ limit: lessonLimit, verifyConnectSmartPen: false });
  const isRecording = useSelector(({ media }) => media.status !== MediaRecordStatus.Idle);
  const isUnsaved = useSelector(hasUnsavedMarks);
  useLeaveGuard(isRecording || isUnsaved, async () => {
    if (!(await recorder.giveUp())) return false;
    // Without a network, too, there is a way out.
    return (await saver.isSettled()) || confirm({ title: '批改还未保存，确定要离开吗？' });
  });
  useLayoutEffect(() => {
    select();
    // A number written before would keep the same one, written here, from being heard.
    dispatch(changeCorrectStuId());
    return () => void dispatch(endMarking());
  }, []);

  const [listState, setListState] = useState<'loading' | 'failed'>();
  const askForStudents = useLatestAsk();
  /** How far the students are with these questions. */
  const known = useRef<{ qbtIds?: string[]; list: StudentWriteDetail[] }>({ qbtIds: [], list: [] });
  const lastRead = useRef<Promise<unknown>>(undefined);
  function takeStudents(list: StudentWriteDetail[]) {
    const sorted = sortList(list);
    known.current = { qbtIds, list: sorted };
    if (list.length === 0) return;
    if (!marking().studentId) select(firstOf(sorted));
    setStudents(sorted);
  }
  function loadStudents(then?: (list: StudentWriteDetail[]) => void, call = useWorkOrganOnePageQbWriteDetailsMut) {
    const isLatest = askForStudents();
    const request = { qbId: keys.qbId, classIds, periodId: keys.periodId, qbtIds };
    setListState('loading');
    lastRead.current = call.send(request, {
      then(list) {
        if (!isLatest()) return;
        setListState(undefined);
        takeStudents(list ?? []);
      },
      failed: () => isLatest() && setListState('failed'),
      opens: then && ((list) => then(sortList(list ?? []))),
    });
    void lastRead.current.catch(ignore);
    return lastRead.current;
  }
  /** Without the list of the questions on show nobody knows who waits: one that is late or was refused is awaited. */
  async function studentsNow() {
    const isKnown = () => known.current.qbtIds === qbtIds;
    if (!isKnown()) await lastRead.current?.catch(ignore);
    if (!isKnown() && marking().qbtIds === qbtIds) await loadStudents();
    return known.current.list;
  }
  useEffect(() => () => void askForStudents(), [askForStudents]);
  const lastReload = useRef<ReturnType<typeof setTimeout>>(undefined);
  /**
   * After a save: at once, and if he then still waits, when the list must know of it. Else those who were marked last would
   * take turns for ever.
   */
  function reloadStudents(savedId: string) {
    const reload = () => void loadStudents(undefined, reloadWriteDetails);
    const isWaiting = () => known.current.list.some((one) => one.studentId === savedId && waitsForMarks(one));
    reload();
    clearTimeout(lastReload.current);
    lastReload.current = setTimeout(() => isWaiting() && reload(), followsWithin);
  }
  useEffect(() => () => clearTimeout(lastReload.current), []);

  const changeTo = (student: StudentWriteDetail) =>
    saver.settle(() => {
      select(student);
      onChosen?.();
    });
  const askFor = (student: StudentWriteDetail) =>
    saver.request(async () => {
      if (student.studentId !== marking().studentId) await changeTo(student);
      // Where nobody has handed in, the first student is selected, but not on show yet.
      else onChosen?.();
    });

  const written = useSelector(({ smart_pen }) => smart_pen.stuId);
  const hearPen = useEffectEvent(() => {
    const named = students.find((student) => student.studentId === written);
    if (!named) return;
    dispatch(changeCorrectStuId());
    askFor(named);
  });
  useEffect(() => {
    if (hearsPen) hearPen();
    // A number may be written before the students are there.
  }, [written, hearsPen, students]);

  const showAllStu = useSelector(({ correct }) => correct.showAllStu);
  const [tab, setTab] = useState({ typeIndex: 0, showAllStu });
  if (tab.showAllStu !== showAllStu) setTab({ typeIndex: 0, showAllStu });

  return {
    ...current,
    students,
    student: students.find((student) => student.studentId === studentId),
    boxes,
    saver,
    recorder,
    studentsRead: {
      isLoading: listState === 'loading',
      isFetching: false,
      isError: listState === 'failed',
      refetch: () => loadStudents(),
    },
    takeStudents,
    loadStudents: () => void loadStudents(),
    reloadStudents,
    /** The first student who waits for his marks, but for these. */
    async nextStudent(except: string[] = []) {
      const passed = [marking().studentId, ...except];
      const all = await studentsNow();
      return all.find((student) => waitsForMarks(student) && !passed.includes(student.studentId));
    },
    changeTo,
    openPicker: () =>
      loadStudents((data) =>
        openStudentPicker({
          data,
          isPort,
          showAllStu,
          stuId: marking().studentId,
          typeIndex: tab.typeIndex,
          typeOnpress: (typeIndex) => setTab({ typeIndex, showAllStu }),
          onIndexChanged: askFor,
        }),
      ),
    openSettings: () =>
      openCorrectionSettings({
        isPort,
        byTopic: !!qbtIds,
        submit() {
          const [first] = students;
          if (!marking().showAllStu && first && first.studentId !== marking().studentId) askFor(first);
        },
      }),
  };
}

export type Marking = ReturnType<typeof useMarking>;
