/*
 * A sheet in which the user picks the course that an observation belongs to, from the school or
 * the whole district. The level and the filters form the query, `useColleaguesCourses` removes the
 * user's own courses, and a press sets `chosen`. On confirming, `finish` looks for observations
 * already tied to that course. It then either merges the current one into such an observation or
 * hands the choice to `submit`, not both.
 */
import { useEffect, useState } from 'react';
import { useOrgans } from '@/api/account/organs';
import { useMergeOpenCourseDetailV4s, useMergeOpenCourseMutation } from '@/api/research/recordPages';
import { useOwnOpenCourseDetailsV4, type RecordFilter } from '@/api/research/records';
import { idsOf, type Named } from '@/domain/account/user';
import { notFoundCourse, RecordKind, Scope, type CourseChoice, type OpenCourse } from '@/domain/research/openCourse';
import { confirm } from '@/popup/confirm';
import { defineSheet, type PopupProps } from '@/popup/define';
import { Toast } from '@/popup/Toast';
import { useIsOpen } from '@/popup/useIsOpen';
import { useLoginUserInfo } from '@/store/loginState';
import { cardList } from '@/ui/cards/CardList';
import { PagedList } from '@/ui/lists/PagedList';
import { OpenCourseItem } from '../cards/OpenCourseItem';
import { FliterButton } from '../filters/FliterButton';
import { useDayRange } from '../filters/useDayRange';
import { useGradeSubjectFilter } from '../filters/useGradeSubjectFilter';
import { createOtherOpenCourse } from '../forms/openers';
import { CreationTip, NotFoundRow } from './CourseHints';
import { LevelSelect } from './LevelSelect';
import { PickerFrame } from './PickerFrame';

export const chooseCourseComponentName = 'ChooseCourse';

interface ChooseCourseProps extends PopupProps {
  /** The observation that it is for, if that exists yet. */
  listenId?: string;
  /** Whether that one may go into an earlier observation of the chosen course. */
  mayGoInto?: (earlier: OpenCourse) => boolean;
  /** Its course so far. */
  originCourse?: Named;
  /**
   * Changes only the label of the confirm button, for a flow that goes on to another step.
   */
  isFromAppraise?: boolean;
  /** Not called when the observation has gone into another one of that course. */
  submit: (course: CourseChoice, isListenOutOc: number) => void;
}

/** The courses of others. A page with none of those is no end of the list. */
function useColleaguesCourses(filter: RecordFilter, enabled: boolean) {
  // The user's own courses are filtered out here and not by the query, so a page may come back
  // full and still leave nothing to show.
  const userId = useLoginUserInfo()?.id;
  const query = useOwnOpenCourseDetailsV4({ type: RecordKind.course, isOwnQuery: 1, ...filter }, enabled);
  const isListed = (course: OpenCourse) => course.userId !== userId;
  const { data, hasNextPage, isError, isFetching, fetchNextPage } = query;
  // True while the last page read has no course of a colleague and another page exists. If page
  // one holds 10 courses and all are the user's own, page two is fetched at once; if that has one
  // by a colleague, the skipping stops. An error stops it too, so a failing request is not
  // repeated forever.
  const skips = hasNextPage && !isError && !data?.pages.at(-1)?.list.some(isListed);
  useEffect(() => {
    // Waits for the running request, so the pages are fetched one after the other.
    if (skips && !isFetching) void fetchNextPage();
  }, [skips, isFetching, fetchNextPage, data]);
  // Counts as loading while pages are being skipped, so the text for an empty list does not flash
  // up in between.
  return { ...query, list: query.list.filter(isListed), isLoading: query.isLoading || skips };
}

/** The course that an observation is of. */
function ChooseCourse({
  listenId,
  mayGoInto = () => true,
  originCourse,
  isFromAppraise,
  submit,
  hide,
  hideThen,
}: ChooseCourseProps) {
  const school = useLoginUserInfo()?.organDomain;
  const district = useOrgans(school?.areaId);
  const [level, setLevel] = useState(0);
  const [teacher, setTeacher] = useState<Named>();
  const gradeSubject = useGradeSubjectFilter();
  const days = useDayRange();
  // Undefined, a listed course, or `notFoundCourse`, which stands for a district course that is
  // not in the list.
  const [chosen, setChosen] = useState<CourseChoice>();
  const isDistrict = level === 1;
  // In the district the query needs the ids of its schools. Until they are read it is disabled,
  // and the list shows the state of the school query.
  const awaitsSchools = isDistrict && !district.data;
  // The course that the observation already has is left out, so it cannot be chosen again.
  const courses = useColleaguesCourses(
    {
      userId: teacher?.id,
      notIds: originCourse && [originCourse.id],
      ...gradeSubject.ids,
      ...days.range,
      ...(isDistrict ? { organIds: idsOf(district.list), isListenOutOc: Scope.district } : { organId: school?.id }),
    },
    !awaitsSchools,
  );
  const isOpen = useIsOpen();

  // The order matters: look up the tied observations, check that the sheet is still open, ask,
  // then merge. Nothing is changed before the user agrees.
  async function finish() {
    if (!chosen) return Toast.error('请选择公开课');
    const tied = await useMergeOpenCourseDetailV4s.send({ openCourseId: chosen.id, type: RecordKind.observation });
    // The sheet may have been closed during the request; the answer is then dropped and nothing is
    // submitted.
    if (!isOpen.current) return;
    // The first one that passes is taken. Without a `mayGoInto` from the caller that is simply the
    // first tied observation.
    const earlier = tied?.find(mayGoInto);
    // An observation that does not exist yet has no id to merge, so its course is submitted even
    // when an earlier observation is found.
    if (!listenId || !earlier) return hideThen(() => submit(chosen, isDistrict ? Scope.district : Scope.school));
    // Declining leaves the sheet open with the choice intact, so another course can be picked.
    if (!(await confirm({ title: '当前公开课已有听课记录关联，是否合并该听课记录？' }))) return;
    // The earlier observation is the one that stays; the current one goes into it.
    await useMergeOpenCourseMutation.send({ id: earlier.id, mergeOpenCourseIds: [listenId] });
    hide();
  }
  return (
    <PickerFrame
      title="选择公开课"
      height="90%"
      hide={hide}
      create={isDistrict ? undefined : () => createOtherOpenCourse()}
      confirm={{ title: isFromAppraise ? '下一步' : '确定', onPress: finish }}
    >
      <LevelSelect levels={['本校公开课', '本区公开课']} selectedLevel={level} onPress={setLevel} />
      <FliterButton
        gradeSubject={gradeSubject}
        days={days}
        teacherInfo={teacher}
        onPressTeacher={isDistrict ? undefined : setTeacher}
      />
      <CreationTip />
      {isDistrict && <NotFoundRow isSelected={chosen === notFoundCourse} onPress={() => setChosen(notFoundCourse)} />}
      <PagedList
        query={awaitsSchools ? { ...district, list: [] } : courses}
        emptyTitle="暂无数据"
        initialNumToRender={8}
        {...cardList}
        renderItem={({ item }) => {
          // Compared by id, since a list that was read again may hold new objects for the same
          // courses. Pressing the selected course clears the choice.
          const isSelected = item.id === chosen?.id;
          return (
            <OpenCourseItem
              item={item}
              isSelected={isSelected}
              onPress={() => setChosen(isSelected ? undefined : item)}
              onDeleted={() => setChosen((current) => (current?.id === item.id ? undefined : current))}
            />
          );
        }}
      />
    </PickerFrame>
  );
}

/**
 * Registers the sheet under its name and gives callers the function that opens it.
 */
export const chooseCourse = defineSheet(chooseCourseComponentName, ChooseCourse);
