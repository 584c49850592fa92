/*
 * Follows the pen's last point in the store and, when it lies in the box of a question that is not
 * shown, makes that question the only one shown. The check runs at each new point, and again when
 * the boxes, the page or the shown ids change. `switchedAt` holds it back for a second after
 * mounting and after each switch.
 */
import { useEffect, useEffectEvent, useRef } from 'react';
import { boxesUnderPen, type BoxesByPage } from '@/domain/marking/boxes';
import type { QuestionBox } from '@/domain/marking/mark';
import { writeStream } from '@/platform/logs/logs';
import { logEnable } from '@/store/serverType';
import { changeQbtIndex } from '@/store/slices/correct';
import { dispatch, store } from '@/store/store';

interface Shown {
  /** The student's boxes of all questions. */
  markDatas?: BoxesByPage | null;
  qbtBiaolist: QuestionBox[];
  qbtIds: string[];
}

const rest = 1000;

function log(values: object) {
  if (!logEnable) return;
  for (const [name, value] of Object.entries(values))
    void writeStream({ key: 'correct_data', value: `\n${name} = ${JSON.stringify(value)}` });
}

const penPoint = () => store.getState().smart_pen.correctPointData;

/** Shows the question in whose box the teacher's pen writes. */
export function useAutoSwitchTopic({ markDatas, qbtBiaolist, qbtIds }: Shown) {
  // Until the first effect sets a time, now − Infinity is −Infinity, which is below `rest`, so
  // nothing can switch.
  const switchedAt = useRef(Infinity);
  // Taken from the first shown box; without boxes it is undefined and the check stops early.
  const pageData = qbtBiaolist[0]?.pageData;
  const autoSwitchTopic = useEffectEvent(() => {
    const correctPointData = penPoint();
    if (Date.now() - switchedAt.current <= rest || !correctPointData || !markDatas || !pageData) return;
    log({ pageData, qbtBiaolist, markDatas, correctPointData });
    const written = boxesUnderPen(markDatas, pageData, correctPointData);
    written.forEach(({ yqId }) => log({ yqId }));
    // Where several boxes hold the point, the last one whose question is not shown wins.
    const other = written.findLast(({ yqId }) => !qbtIds.includes(yqId));
    if (!other) return;
    switchedAt.current = Date.now();
    dispatch(changeQbtIndex([other.yqId]));
  });

  useEffect(() => {
    switchedAt.current = Date.now();
    // Followed beside React: a point comes with every frame, and must not draw the screen anew.
    let last = penPoint();
    // Subscribers are called for other changes of the store too, so the point is compared by
    // identity first. The returned unsubscribe function is the effect's cleanup.
    return store.subscribe(() => {
      if (penPoint() === last) return;
      last = penPoint();
      autoSwitchTopic();
    });
  }, []);
  // The point may have arrived before the boxes did, so it is checked again once they are there.
  useEffect(() => autoSwitchTopic(), [markDatas, pageData, qbtIds]);
}
