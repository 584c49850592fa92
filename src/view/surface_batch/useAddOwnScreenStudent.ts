import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { queryRecentlyMaskPagesPath } from '@/api/core/paths';
import { useQueryRecentlyMaskPages, useQueryScreenClassStudents } from '@/api/lessons/screens';
import { isSamePage, marking, pageMapOf, placesOf, type RecentPage, type ScreenMessage } from '@/domain/lessons/screen';
import { isTeacher } from '@/platform/appType';
import { invalidate } from '@/store/queryClient';
import { useWritingNotices } from '@/view/air_classroom/stage/useWritingNotices';
import { liveRecord, sendScreen, useLiveRecord } from '@/view/with_screen/liveRecord';

const betweenRefreshes = 1000;
/** Each notice may send the whole roster. */
const betweenLocalNotices = 500;

/** Families only watch. */
const steer = (message: ScreenMessage) => void (isTeacher() && sendScreen(message));
const changePageData = (page: RecentPage) => steer(marking.turnTo(liveRecord(), page));

/** Reads the recent pages again, at most once a second; what is held back follows then. */
function useRefresh() {
  const [clock] = useState(() => {
    let last = Date.now();
    let timer: ReturnType<typeof setTimeout> | undefined;
    function run() {
      [last, timer] = [Date.now(), undefined];
      invalidate(queryRecentlyMaskPagesPath);
    }
    return {
      refresh: () => void (timer ??= setTimeout(run, Math.max(0, last + betweenRefreshes - Date.now()))),
      stop: () => clearTimeout(timer),
    };
  });
  useEffect(() => clock.stop, [clock]);
  return clock.refresh;
}

/** The marking begins with the screen and ends with it. */
function useRoster(classId: string) {
  const students = useQueryScreenClassStudents(classId);
  const isSent = useRef(false);
  useEffect(() => {
    const live = liveRecord();
    if (isSent.current && live.classId === classId && live.screenStrokeDomains.length > 0) return;
    isSent.current = students.length > 0;
    steer(marking.start(classId, students));
  }, [classId, students]);
  const end = useEffectEvent(() => steer(marking.end(liveRecord(), students)));
  useEffect(() => () => end(), []);
  return students;
}

/** Who is on the main and the second screen of a class's face-to-face marking, and with which page. */
export function useAddOwnScreenStudent(classId: string) {
  const students = useRoster(classId);
  const live = useLiveRecord();
  const { mainStudent, secondStudents } = placesOf(live.classId === classId ? live.screenStrokeDomains : []);
  const { id: mainId, pageId, paperType } = mainStudent ?? {};

  const recent = useQueryRecentlyMaskPages(mainId);
  const strokeFileDomains = recent.data?.strokeFileDomains ?? [];
  const strokesData = strokeFileDomains.find((row) => isSamePage(row, mainStudent));
  const secondPages = [
    useQueryRecentlyMaskPages(paperType && secondStudents[0]?.id, paperType).data?.strokeFileDomains ?? [],
    useQueryRecentlyMaskPages(paperType && secondStudents[1]?.id, paperType).data?.strokeFileDomains ?? [],
  ];

  const defaultPage = pageId ? undefined : strokeFileDomains[0];
  useEffect(() => defaultPage && changePageData(defaultPage), [defaultPage]);

  const refresh = useRefresh();
  const isMissing = !!pageId && !!recent.data && !strokesData;
  useEffect(() => void (isMissing && refresh()), [isMissing, mainId, pageId, refresh]);

  const lastLocal = useRef(0);
  useWritingNotices(({ writerId, pi, pt, isLocal }) => {
    if (isLocal && Date.now() - lastLocal.current < betweenLocalNotices) return;
    if (isLocal) lastLocal.current = Date.now();
    if (mainId && writerId === mainId) {
      const hit = strokeFileDomains.find((row) => row.pageId === pi && row.paperTypeInt === pt);
      return hit ? changePageData(hit) : refresh();
    }
    const latest = secondPages.flat().find((row) => row.studentId === writerId && row.paperType === paperType);
    if (latest?.paperTypeInt === pt && latest.pageId !== pi) refresh();
  });

  return {
    ...{ students, mainStudent, secondStudents, strokeFileDomains, strokesData, changePageData },
    studentPageIdInfo: pageMapOf(secondPages, paperType),
    isLoading: recent.isFetching || !!defaultPage,
    switchStudents: (nextMainId: string | undefined, secondIds: string[]) =>
      steer(marking.seat(liveRecord(), students, nextMainId, secondIds)),
  };
}

export type FaceToFace = ReturnType<typeof useAddOwnScreenStudent>;
