import { useEffect, useEffectEvent, useState } from 'react';
import { isSamePage, marking, placesOf, type RecentPage, type ScreenStudent } from '@/domain/lessons/screen';
import { isTeacher } from '@/platform/appType';
import { holdShow, sendScreenData } from '@/service/sharedScreen/changes';
import { liveRecord, useIsAwaited, useLatestRecord } from '@/service/sharedScreen/liveRecord';
import { useIsSocketOpen } from '@/service/socket';

/**
 * Shows the class the main member's pages: the latest at first, then the one that is turned to, once the school can be told.
 * Whoever turns sees the page at once.
 */
export function usePageTurns(mainStudent: ScreenStudent | undefined, pages: RecentPage[]) {
  const mainId = mainStudent?.id;
  const chosenId = placesOf(useLatestRecord().screenStrokeDomains).mainStudent?.id;
  const isOpen = useIsSocketOpen();
  const isAwaited = useIsAwaited();
  /**
   * Until the school shows it, or another member is chosen. What it showed `before` the turn says nothing: after a turn back,
   * the echo of the one before is still on its way.
   */
  const [turn, setTurn] = useState<{ mainId?: string; page: RecentPage; before?: ScreenStudent }>();
  const isAnswered = !isOpen || turn?.before !== mainStudent;
  if (turn && (turn.mainId !== chosenId || (isAnswered && isSamePage(turn.page, mainStudent)))) setTurn(undefined);

  function send(page: RecentPage) {
    if (!isAwaited && isTeacher()) sendScreenData(marking.turnTo(liveRecord(), page));
  }
  function changePageData(page: RecentPage) {
    if (!isTeacher()) return;
    holdShow();
    setTurn(!turn && isSamePage(page, mainStudent) ? undefined : { mainId, page, before: mainStudent });
    send(page);
  }

  const firstPage = mainStudent?.pageId ? undefined : pages[0];
  const sendWaiting = useEffectEvent(() => {
    const page = turn?.page ?? firstPage;
    if (page) send(page);
  });
  useEffect(() => sendWaiting(), [firstPage, isOpen, isAwaited]);

  const shown = turn?.page ?? mainStudent;
  const place = pages.findIndex((page) => isSamePage(page, shown));
  return {
    shown,
    changePageData,
    isComing: !!firstPage && isOpen,
    arrows: {
      index: Math.max(0, place),
      // None above the page of the member before.
      total: chosenId === mainId ? pages.length : 0,
      turnTo: (index: number) => changePageData(pages[index]!),
    },
  };
}
