/*
 * Brings together what the marking screen shows: the live record says who is seated, the recent
 * pages of those members are queried, and `usePageTurns` settles which page of the main member is
 * on show. From these come the pages of the second members on the same paper type. Notices of
 * writing turn the page or ask for a fresh read, and `useRecentRefresh` keeps such reads apart.
 */
import { useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { useQueryRecentlyMaskPages } from '@/api/lessons/screens';
import { isOfClass, isSamePage, marking, pageMapOf, pagesOnShow, placesOf, type Places } from '@/domain/lessons/screen';
import { isTeacher } from '@/platform/appType';
import { renewPage } from '@/platform/pen/school/clearing';
import { changeScreen } from '@/service/sharedScreen/changes';
import { latestRecord, useLiveRecord } from '@/service/sharedScreen/liveRecord';
import { useWritingNotices } from '@/view/air_classroom/stage/useWritingNotices';
import { writtenPages } from '@/view/tea_pen/clearing/clearPages';
import { usePageTurns } from './usePageTurns';
import { useRecentRefresh } from './useRecentRefresh';
import { useRoster } from './useRoster';

/** Each notice may send the whole roster. */
const betweenLocalNotices = 500;

/** A family hears of a clear only as a call to read the recent pages again: so it reads the strokes on show with them. */
function useRenewalWithAnswer(answeredAt: number, onShow: ReturnType<typeof pagesOnShow>) {
  const [main] = onShow;
  // Writer and page together, so a change of member counts as a new page even if the page id is
  // the same.
  const mainPage = main && `${main.writerId} ${main.page.pageId}`;
  const earlier = useRef(mainPage);
  // An effect event, because `onShow` is built anew while rendering; as a dependency it would set
  // off the effect far too often.
  const renew = useEffectEvent(() => {
    for (const { writerId, page } of onShow) writtenPages(writerId, [page]).forEach(renewPage);
  });
  // A new answer for the same page renews the strokes. If the page changed, it is just remembered,
  // and the next answer renews it.
  useEffect(() => {
    // A page that has just come on show is being read anyway.
    if (!isTeacher() && mainPage === earlier.current) renew();
    earlier.current = mainPage;
  }, [answeredAt, mainPage]);
}

/** Who is on the main and the second screen of a class's face-to-face marking, and with which page. */
export function useAddOwnScreenStudent(classId: string) {
  const live = useLiveRecord();
  // A record of another class counts as having nobody seated.
  const { mainStudent, secondStudents } = placesOf(isOfClass(live, classId) ? live.screenStrokeDomains : []);
  const mainId = mainStudent?.id;
  const { students, reads } = useRoster(classId, !!mainId);
  // Works on the record at the time of the call, since the one from the last render may be out of
  // date.
  const switchStudents = (change: (now: Places) => Partial<Places>) =>
    changeScreen(marking.seat(latestRecord(), students, change));

  const recent = useQueryRecentlyMaskPages(mainId);
  const strokeFileDomains = recent.data?.strokeFileDomains ?? [];
  const { shown, changePageData, isComing, arrows } = usePageTurns(mainStudent, strokeFileDomains);
  const { pageId, paperType } = shown ?? {};
  const strokesData = strokeFileDomains.find((row) => isSamePage(row, shown));
  // Two written-out calls, because hooks can't run in a loop of changing length. No id is handed
  // over until the paper type on show is known.
  const secondPages = [
    useQueryRecentlyMaskPages(paperType && secondStudents[0]?.id, paperType).data?.strokeFileDomains ?? [],
    useQueryRecentlyMaskPages(paperType && secondStudents[1]?.id, paperType).data?.strokeFileDomains ?? [],
  ];

  const studentPageIdInfo = pageMapOf(secondPages, paperType);
  const onShow =
    mainId && strokesData ? pagesOnShow(mainId, strokesData.maskPageDomain, secondStudents, studentPageIdInfo) : [];
  useRenewalWithAnswer(recent.dataUpdatedAt, onShow);

  const { refresh, isHeldBack } = useRecentRefresh();
  // The answer is there but lacks the page on show: with page 7 shown and just 5 and 6 listed, the
  // pages are read again. If the next answer lacks it too, the flag stays true and the effect does
  // not repeat, so there is no endless loop.
  const isMissing = !!pageId && !!recent.data && !strokesData;
  // A layout effect, so that the held-back state is set before the screen is painted.
  useLayoutEffect(() => {
    if (isMissing) refresh();
  }, [isMissing, mainId, pageId, refresh]);

  // A page not yet in the list can't be turned to, so the list is read again first.
  function autoSwitchPage(pi: number, pt: number) {
    const hit = strokeFileDomains.find((row) => row.pageId === pi && row.paperTypeInt === pt);
    return hit ? changePageData(hit) : refresh();
  }

  const lastLocal = useRef(0);
  // Local notices at 0, 200 and 600 ms let the first and third through; the time is noted just for
  // those, so steady writing is thinned out, not blocked. For a second member, a refresh follows
  // when the listed page has the same paper but another id.
  useWritingNotices(({ writerId, pi, pt, isLocal }) => {
    if (isLocal && Date.now() - lastLocal.current < betweenLocalNotices) return;
    if (isLocal) lastLocal.current = Date.now();
    if (mainId && writerId === mainId) return autoSwitchPage(pi, pt);
    const latest = secondPages.flat().find((row) => row.studentId === writerId && row.paperType === paperType);
    if (latest?.paperTypeInt === pt && latest.pageId !== pi) refresh();
  });

  return {
    students,
    mainStudent,
    secondStudents,
    strokesData,
    studentPageIdInfo,
    onShow,
    arrows,
    reads: [...reads, { ...recent, isLoading: recent.isFetching || isHeldBack || isComing }],
    switchStudents,
  };
}

export type FaceToFace = ReturnType<typeof useAddOwnScreenStudent>;
