import { useEffect, useEffectEvent, useState } from 'react';
import { findWrittenPage } from '@/api/pens/writtenPages';
import type { MaskPageDomain, WorkPages } from '@/domain/pens/maskPage';
import { useViewDidAppear } from '@/nav/useViewDidAppear';
import { store, useSelector } from '@/store/store';

const placeOf = (pages: MaskPageDomain[], pageId?: number) =>
  pageId ? pages.findLastIndex((page) => page.pageId === pageId) : -1;

const pageNamed = (answer?: WorkPages) => answer?.dataList?.[answer.lastIndex ?? 0]?.pageId;

interface Following {
  /** Whose pages the answer has, if the user may go on to another student: his begin where the school says. */
  writerId?: string;
  /** A new answer leaves the place of the page on show as it is. */
  keepsIndex?: boolean;
  /** The pen wants another page: `turn` shows it, now, later or never. */
  askToTurn?: (turn: () => void) => void;
  /** Every page that the pen finds is added, even without a work. */
  addsAll?: boolean;
  /** A point from before the screen opened adds no page: it may lie in another book. */
  addsOnlyNew?: boolean;
}

/**
 * The pages of a work and the one on show: where the pen writes, or else the one that the school names. A page that the
 * pen writes on and the work lacks is added when the school says so.
 */
export function useFollowedPages(
  answer: WorkPages | undefined,
  { writerId, keepsIndex, askToTurn, addsAll, addsOnlyNew }: Following = {},
) {
  const [pages, setPages] = useState<MaskPageDomain[]>([]);
  const [index, show] = useState(-1);
  const pageId = useSelector(({ smart_pen }) => smart_pen.realTimeReceivePenPointData?.pi);
  const pt = useSelector(({ smart_pen }) => smart_pen.realTimeReceivePenPointData?.pt) ?? 0;
  const [earlier] = useState(() => store.getState().smart_pen.realTimeReceivePenPointData);
  const isNew = useSelector(({ smart_pen }) => smart_pen.realTimeReceivePenPointData !== earlier);
  const mayAdd = useViewDidAppear() && (isNew || !addsOnlyNew);

  const [hasTurned, setTurned] = useState(false);
  const [taken, take] = useState<{ answer?: WorkPages; writerId?: string }>({});
  if (answer !== taken.answer) {
    take({ answer, writerId });
    const dataList = answer?.dataList ?? [];
    const written = placeOf(dataList, pageId);
    setPages(dataList);
    // A school may sign the pictures anew, which makes another answer of the same pages.
    const isSame = writerId === taken.writerId && pageNamed(answer) === pageNamed(taken.answer);
    const isKept = (keepsIndex || hasTurned || isSame) && index >= 0 && (!answer || index < dataList.length);
    if (!isKept) show([written, answer?.lastIndex ?? 0, 0].find((place) => dataList[place]) ?? -1);
  }

  const follow = useEffectEvent((place: number) => {
    if (place === index) return;
    if (askToTurn) askToTurn(() => show(place));
    else show(place);
  });
  const place = placeOf(pages, pageId);
  const isReady = !!answer || addsAll;
  useEffect(() => {
    if (!pageId || !isReady) return;
    if (place >= 0) return follow(place);
    if (!mayAdd) return;
    void findWrittenPage({ pt, pageId }).then((page) => {
      if (page && (addsAll || page.isAdd === 0)) setPages((now) => (placeOf(now, pageId) < 0 ? [...now, page] : now));
    });
  }, [isReady, place, pageId, pt, mayAdd, addsAll]);

  /** For the user: no later answer turns back. */
  function turnTo(place: number) {
    setTurned(true);
    show(place);
  }
  return { pages, index, show, turnTo, page: pages[index] };
}
