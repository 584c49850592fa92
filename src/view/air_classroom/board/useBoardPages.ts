import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { queryOwnQbMaskPagesPath } from '@/api/core/paths';
import { useOwnQbMaskPages } from '@/api/pens/maskPages';
import { findWrittenPage } from '@/api/pens/writtenPages';
import { noClassId } from '@/domain/classes/organClass';
import type { MaskPageDomain } from '@/domain/pens/maskPage';
import { invalidate } from '@/store/queryClient';
import { addPageDatas, changePageIndex, clearPageDatas, resetPageDatas } from '@/store/slices/airClassroom';
import { changeRealTimeReceivePenPointData } from '@/store/slices/smartPen';
import { dispatch, store, useSelector } from '@/store/store';
import type { ReadState } from '@/ui/lists/ListState';
import { useWritingNotices, type Notice } from '../stage/useWritingNotices';

export interface BoardWork {
  qbId?: string;
  periodId?: string | null;
  isQbOrQbr?: number;
}

const board = () => store.getState().air_classroom;
const noPages: MaskPageDomain[] = [];
/** By then the school has what a pen wrote into a work that had no pages for its writer. */
const askAgainAfter = 5000;

const isPageOf =
  ({ pi, pt }: Notice) =>
  ({ pageId, paperTypeInt }: MaskPageDomain) =>
    pageId === pi && paperTypeInt === pt;

/** Tells whether the board has that page. */
function show(notice: Notice): boolean {
  const place = board().pageDatas?.findIndex(isPageOf(notice)) ?? -1;
  if (place >= 0 && place !== board().pageIndex) dispatch(changePageIndex(place));
  return place >= 0;
}

/** The pages of the board's work and the one on show, which follows every pen here and the chosen member's elsewhere. */
export function useBoardPages({ qbId, periodId, isQbOrQbr }: BoardWork) {
  const [work, setWork] = useState<BoardWork>({ qbId, periodId, isQbOrQbr });
  const chosen = useSelector(({ air_classroom }) => air_classroom.chooseStudent);
  const pages = useSelector(({ air_classroom }) => air_classroom.pageDatas) ?? noPages;
  const index = useSelector(({ air_classroom }) => air_classroom.pageIndex);
  const studentId = chosen?.studentId;
  const query = useOwnQbMaskPages({ ...work, studentId, classId: chosen?.classId ?? noClassId });
  const { data, isLoading } = query;

  /** The page that was written on last, until the teacher turns away from it; and how the search for it stands. */
  const followed = useRef<Notice>(undefined);
  const [search, setSearch] = useState<'running' | 'failed'>();
  const hasWritten = useRef(false);

  function take(page: MaskPageDomain) {
    if (!page.qbId) dispatch(addPageDatas([page]));
    else setWork({ qbId: page.qbId, periodId: page.periodId || page.periodIdList?.[0], isQbOrQbr: page.isQbOrQbr });
    if (followed.current) show(followed.current);
  }

  async function seek(notice: Notice) {
    const { pi: pageId, pt, isLocal } = notice;
    setSearch('running');
    const page = await findWrittenPage({ pageId, pt, studentId, key: isLocal ? undefined : 'socketQuery' });
    if (followed.current !== notice) return;
    setSearch(page ? undefined : 'failed');
    if (page) take(page);
  }

  function setFollowed(notice?: Notice) {
    followed.current = notice;
    setSearch(undefined);
  }

  function follow(notice: Notice) {
    const { pi, pt, isLocal, writerId } = notice;
    const shownId = board().chooseStudent?.studentId;
    // While the teacher marks him, the page that she writes on is on show, not the one that he has gone on to.
    if (!isLocal && (writerId !== shownId || store.getState().smart_pen.ownerId === shownId)) return;
    hasWritten.current ||= isLocal;
    const isNew = followed.current?.pi !== pi || followed.current.pt !== pt;
    if (isNew) setFollowed(notice);
    if (!show(notice) && isNew) void seek(notice);
  }
  useWritingNotices(follow);
  useEffect(() => () => (followed.current = undefined), []);

  const takeAnswer = useEffectEvent(() => {
    const list = data?.dataList;
    const written = followed.current && pages.find(isPageOf(followed.current));
    dispatch(list ? resetPageDatas(list) : clearPageDatas());
    // It may be in no work, and so in no list.
    if (list && written) dispatch(addPageDatas([written]));
    if (!(followed.current && show(followed.current)) && !list?.[index]) dispatch(changePageIndex(0));
    const isWriting = store.getState().smart_pen.ownerId === studentId;
    if (list?.length || !isWriting || !hasWritten.current) return undefined;
    hasWritten.current = false;
    const timer = setTimeout(() => invalidate(queryOwnQbMaskPagesPath), askAgainAfter);
    return () => clearTimeout(timer);
  });
  // The pages stay while those of the next member are on their way.
  useLayoutEffect(() => (work.qbId && !isLoading ? takeAnswer() : undefined), [work.qbId, data, isLoading]);

  /** Until a pen writes again. */
  function stopFollowing() {
    setFollowed();
    dispatch(changeRealTimeReceivePenPointData());
  }
  function turnTo(place: number) {
    stopFollowing();
    dispatch(changePageIndex(place));
  }
  const seeking: ReadState = {
    isLoading: search === 'running',
    isFetching: search === 'running',
    isError: search === 'failed',
    refetch: async () => followed.current && seek(followed.current),
  };
  return { work, pages, index, chosen, reads: [query, seeking], turnTo, stopFollowing };
}
