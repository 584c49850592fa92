import { useEffect } from 'react';
import { pensToCollect, type ScreenStudent } from '@/domain/lessons/screen';
import { collectWorks, stopCollectWorks } from '@/pen/collectWorks';
import { totalStudentMacData } from '@/service/pen/useAutoSetOtherData';
import { useSetStudentsSmartPenByClassId } from '@/service/pen/useSetStudentsSmartPenByClassId';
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
    let timer: ReturnType<typeof setTimeout> | undefined;
    const pass = () =>
      collectWorks(
        macs,
        () => undefined,
        () => (timer = setTimeout(pass, betweenPasses)),
        true,
      );
    dispatch(changeCollecting(true));
    pass();
    return () => {
      clearTimeout(timer);
      stopCollectWorks();
      dispatch(changeCollecting(false));
    };
  }, [macs]);
}
