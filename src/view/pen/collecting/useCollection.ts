import { useEffect, useRef, useState } from 'react';
import { afterPass, passWith, type CollectPass } from '@/domain/pens/collecting';
import { CollectState, collectWorks, stopCollectWorks, type CollectStates } from '@/pen/collectWorks';
import { readClassPens } from '@/service/pen/useSetStudentsSmartPenByClassId';
import { changeCollecting } from '@/store/slices/smartPen';
import { changeCollectStatus } from '@/store/slices/workCollect';
import { dispatch } from '@/store/store';
import { showCollectResult } from './WorkCollectResult';

interface ClassPass extends CollectPass {
  classId: string;
}

/** A pen may have changed hands since the class was chosen. Without an answer the known list serves. */
async function stillInClass(pass: ClassPass): Promise<CollectPass | undefined> {
  const members = await readClassPens(pass.classId);
  return members ? passWith(new Set(members.map(({ mac }) => mac)), pass) : pass;
}

/** Collects from the pens in one pass after the other, until the teacher has had enough or leaves. */
export function useCollection() {
  const [pass, setPass] = useState<ClassPass>();
  const [isResultShown, showResult] = useState(false);
  const states = useRef<CollectStates>({});

  useEffect(() => {
    if (!pass) return undefined;
    const { classId } = pass;
    const [first = ''] = pass.pens;
    let hasEnded = false;
    showResult(false);
    // The teacher's own pen must not come in between.
    dispatch(changeCollecting(true));
    // Pens that a pass leaves out keep what an earlier one said of them.
    const show = (news: CollectStates) =>
      dispatch(changeCollectStatus((states.current = { ...states.current, ...news })));

    function finish(current: CollectPass, result: CollectStates, further: ReadonlySet<string>) {
      const isDone = (mac: string) => result[mac] === CollectState.Done;
      const { success, next } = afterPass(current, isDone, (mac) => further.has(mac));
      showResult(true);
      showCollectResult({
        total: current.pens.length,
        success,
        isOutOfReach: Object.values(result).includes(CollectState.Failed),
        cancelCallback: () => setPass(undefined),
        continueCallback: () => setPass({ ...next, classId }),
      });
    }
    async function collect(asked: ClassPass) {
      show({ [first]: CollectState.Running });
      const current = await stillInClass(asked);
      if (hasEnded) return;
      if (!current?.pens.includes(first)) show({ [first]: CollectState.Waiting });
      if (!current) return setPass(undefined);
      collectWorks(current.pens, show, (result, further) => finish(current, result, further));
    }
    void collect(pass);
    return () => {
      hasEnded = true;
      stopCollectWorks();
      showCollectResult.hide();
      dispatch(changeCollecting(false));
    };
  }, [pass]);

  return {
    isCollecting: !!pass && !isResultShown,
    start: (classId: string, pens: string[]) => setPass({ classId, pens, all: pens, failures: {} }),
  };
}
