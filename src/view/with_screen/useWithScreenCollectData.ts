import { useEffect } from 'react';
import { pensToCollect, type ScreenStudent } from '@/domain/lessons/screen';
import { collectWorks, stopCollectWorks } from '@/pen/collectWorks';
import { totalStudentMacData } from '@/service/pen/useAutoSetOtherData';
import { readClassPens, useSetStudentsSmartPenByClassId } from '@/service/pen/useSetStudentsSmartPenByClassId';
import { changeCollecting } from '@/store/slices/smartPen';
import { changeCollectMacs } from '@/store/slices/withScreen';
import { dispatch, store, useSelector } from '@/store/store';

const betweenPasses = 1000;

/** Collects the pens of those who are cast, or of the whole class, pass after pass for as long as the screen is open. */
export function useWithScreenCollectData(classId: string | undefined, cast: ScreenStudent[]) {
  const classPens = useSetStudentsSmartPenByClassId(classId);
  useEffect(() => {
    const wanted = pensToCollect(cast, totalStudentMacData(), classPens);
    if (wanted.join() !== store.getState().with_screen.collectMacs.join()) dispatch(changeCollectMacs(wanted));
  }, [cast, classPens]);
  useEffect(() => () => void dispatch(changeCollectMacs([])), []);

  const macs = useSelector(({ with_screen }) => with_screen.collectMacs);
  useEffect(() => {
    if (macs.length === 0) return undefined;
    let hasEnded = false;
    let timer: ReturnType<typeof setTimeout> | undefined;
    async function pass() {
      // A pen may have changed hands since the list was read.
      if (classId) await readClassPens(classId);
      if (hasEnded) return;
      const again = () => (timer = setTimeout(() => void pass(), betweenPasses));
      collectWorks(macs, () => undefined, again, true);
    }
    dispatch(changeCollecting(true));
    void pass();
    return () => {
      hasEnded = true;
      clearTimeout(timer);
      stopCollectWorks();
      dispatch(changeCollecting(false));
    };
  }, [macs, classId]);
}
