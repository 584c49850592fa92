import { useEffect, useRef, useState } from 'react';
import { afterPass, type CollectPass } from '@/domain/pens/collecting';
import { CollectState, collectWorks, stopCollectWorks, type CollectStates } from '@/pen/collectWorks';
import { changeCollecting } from '@/store/slices/smartPen';
import { changeCollectStatus } from '@/store/slices/workCollect';
import { dispatch } from '@/store/store';
import { showCollectResult } from './WorkCollectResult';

/** Collects from the pens in one pass after the other, until the teacher has had enough or leaves. */
export function useCollection() {
  const [pass, setPass] = useState<CollectPass>();
  const [isResultShown, showResult] = useState(false);
  const states = useRef<CollectStates>({});

  useEffect(() => {
    if (!pass) return undefined;
    const { pens } = pass;
    showResult(false);
    // The teacher's own pen must not come in between.
    dispatch(changeCollecting(true));
    // Pens that a pass leaves out keep what an earlier one said of them.
    const show = (news: CollectStates) =>
      dispatch(changeCollectStatus((states.current = { ...states.current, ...news })));
    const finish = (result: CollectStates) => {
      const { success, next } = afterPass(pass, (mac) => result[mac] === CollectState.Done);
      showResult(true);
      showCollectResult({
        total: pens.length,
        success,
        cancelCallback: () => setPass(undefined),
        continueCallback: () => setPass(next),
      });
    };
    collectWorks(pens, show, finish);
    return () => {
      stopCollectWorks();
      showCollectResult.hide();
      dispatch(changeCollecting(false));
    };
  }, [pass]);

  return {
    isCollecting: !!pass && !isResultShown,
    start: (pens: string[]) => setPass({ pens, all: pens, failures: {} }),
  };
}
