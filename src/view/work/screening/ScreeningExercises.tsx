/*
 * Puts together the filter page for a paper made of wrong questions and starts the search. The
 * sections read and write the `volume` slice on their own; this screen fills the slice on arrival,
 * resets it on leaving, and turns it into a request when the button is pressed. The kind of paper
 * from the route decides both the extra sections and which mutation is sent.
 */
import { useIsFocused } from '@react-navigation/native';
import { hashKey } from '@tanstack/react-query';
import { use, useEffect } from 'react';
import { Keyboard } from 'react-native';
import { WorkItemType } from '@/config/constants';
import { PaperKind, screeningRequest } from '@/domain/works/screening';
import { kindNames } from '@/domain/works/work';
import { useParams } from '@/nav/useParams';
import { useSteps } from '@/nav/useSteps';
import { useToday } from '@/platform/device/useToday';
import { Toast } from '@/popup/Toast';
import { getLoginStatus, useLoginUserGradeEditionSubject } from '@/store/loginState';
import { initData, initialState, renewDays, reset } from '@/store/slices/volume';
import { dispatch, store, useSelector } from '@/store/store';
import { CoveredContext } from '@/ui/layout/MenuLayer';
import { FilterPage } from '@/view/work/filter/FilterPage';
import { CorrectItem } from '@/view/work/filter/sections';
import { ClassItem } from './ClassItem';
import { CountItem } from './CountItem';
import { useCheckAndGetReelCountsMutation, useClassStudentsSfsesMutation } from './countWrongQuestions';
import { Knowledge } from './Knowledge';
import { LayeredItem } from './LayeredItem';
import { RulesItem } from './RulesItem';
import { SourceItem } from './SourceItem';
import { TimeItem } from './TimeItem';
import { actions, useVolume } from './volume';

const RateItem = () => <CorrectItem filter={useVolume()} actions={actions} />;

const sources = [WorkItemType.teaching, WorkItemType.work, WorkItemType.exam] as const;
const common = [
  { title: '班级', content: <ClassItem /> },
  { title: '时间', content: <TimeItem /> },
  ...sources.map((kind) => ({ title: kindNames[kind], content: <SourceItem kind={kind} /> })),
  { title: '知识点', content: <Knowledge /> },
  { title: '正确率', content: <RateItem /> },
];
const count = { content: <CountItem /> };
/**
 * The elements are built once at load and shared between kinds; they stay current because each
 * section subscribes to the slice itself.
 */
const sectionsOf = {
  [PaperKind.unified]: [...common, { title: '配题规则', content: <RulesItem /> }],
  [PaperKind.layered]: [...common, { title: '分层', content: <LayeredItem /> }, count],
  [PaperKind.individual]: [...common, count],
};

/** Which of their classes' wrong questions a teacher wants a paper made of. */
export default function ScreeningExercises() {
  const kind = useParams('ScreeningExercises').type;
  const { firstGrade, firstSubject } = useLoginUserGradeEditionSubject();
  const { run } = useSteps();
  // `hashKey` compares by content, as `initialState()` gives a new object that would never be
  // identical. The selector returns a boolean, so this subscription re-renders the page only when
  // the answer flips.
  const isChanged = useSelector(({ volume }) => hashKey([volume]) !== hashKey([initialState()]));
  // Declared before the effect that renews the days, so on arrival the slice is filled first. The
  // cleanup keeps one visit's choices out of the next.
  useEffect(() => {
    dispatch(initData(getLoginStatus().user));
    return () => void dispatch(reset());
  }, []);
  // A paper that is being made of what was found goes by the days of its search.
  const isAtHand = useIsFocused() && !use(CoveredContext);
  const today = useToday();
  // Runs when the screen comes back to the front and when the day changes while it is there.
  // Behind another screen or a covering layer, the days stay as they were searched.
  useEffect(() => {
    if (isAtHand) dispatch(renewDays());
  }, [isAtHand, today]);

  // Reads the slice at the press, so the latest choices count without a subscription. A refusal
  // ends here with its reason and sends nothing.
  function search() {
    const defaults = { gradeId: firstGrade?.id, subjectId: firstSubject?.id };
    const request = screeningRequest(kind, store.getState().volume, defaults);
    if ('refusal' in request) return Toast.error(request.refusal);
    Keyboard.dismiss();
    // The paper is set up by the same choices afterwards.
    void run(() =>
      kind === PaperKind.unified
        ? useClassStudentsSfsesMutation.send(request)
        : useCheckAndGetReelCountsMutation.send({ ...request, kind }),
    );
  }

  return (
    <FilterPage
      sections={sectionsOf[kind]}
      reset={{ enabled: isChanged, onPress: () => dispatch(reset()) }}
      submit={{ title: '出卷', onPress: search }}
    />
  );
}
