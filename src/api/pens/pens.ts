import { useEffect, useState } from 'react';
import { postAPI } from '@/api/core/client';
import {
  bindSmartPenPath,
  getBoundSmartPenPath,
  havenSmartPenUsingPath,
  listStudentsSmartPenByClassIdPath,
  queryBindSmartPensPath,
  querySmartPensPath,
  unbindSmartPen2Path,
  unbindSmartPenPath,
  updateSmartPensInfoPath,
} from '@/api/core/paths';
import { getQueryKeys } from '@/api/core/queryKeys';
import { read, readData, readList, readRows } from '@/api/core/read';
import { followsWithin, mayLack } from '@/api/core/sentLately';
import { fetchPostQuery } from '@/api/core/usePostQuery';
import { write } from '@/api/core/write';
import { pairingCodeOf, type BoundPen, type MemberPen, type SmartPen } from '@/domain/pens/pen';
import { navigate } from '@/nav/navigation';
import { AppType } from '@/platform/appType';
import { confirm } from '@/popup/confirm';
import { ownerNow } from '@/store/loginState';
import { queryClient } from '@/store/queryClient';
import { changeHasShowAddPenAlert } from '@/store/slices/smartPen';
import { dispatch, store, useSelector } from '@/store/store';

export const bindPenKey = 'bind_pen_key';
export const hasPenUsingKey = 'has_pen_using_key';

/** The pen that the user has bound or unbound last: for a moment the school's list may not know of it. */
let lastChange: { owner: string; at: number; mac: string; added: BoundPen[] } | undefined;

function enterLastChange(pens: BoundPen[], askedAt: number) {
  if (!lastChange || lastChange.owner !== ownerNow() || !mayLack(lastChange.at, askedAt)) return;
  const { mac, added } = lastChange;
  const place = pens.findIndex((pen) => pen.mac === mac);
  if (place < 0) pens.unshift(...added);
  else if (added.length === 0) pens.splice(place, 1);
}

/** The read of the pens bound to the user; also names its cached reply for those who only look there. */
export const queryBindPensProp = {
  path: queryBindSmartPensPath,
  key: [bindPenKey],
  params: {},
  isList: true,
  isBackground: true,
  untilRead: true,
  onResult: enterLastChange,
};

/** The pens of the user, in the parents' client of the current student; the first is the one in use. */
export const useBindPens = readList<BoundPen>(queryBindPensProp);

/** The same, absent until it is known. */
export const useKnownBindPens = readData<BoundPen[]>(queryBindPensProp);

/** The same as the school knows it now; a failure is told to nobody. */
export const fetchBindPens = () =>
  fetchPostQuery<BoundPen[]>({ ...queryBindPensProp, staleTime: 0, hideErrorToast: true });

/** The same, with how the read stands. */
export const useBindPenRows = readRows<BoundPen>(queryBindPensProp);

const usePenUsing = read<boolean, [enabled: boolean]>((enabled) => ({
  path: havenSmartPenUsingPath,
  key: [hasPenUsingKey],
  isBackground: true,
  enabled,
}));

let hasOfferedPen = false;

/**
 * Whether the user has a pen in use; `enabled` false only looks at what was read before. With `prompt` a user without
 * one is offered to add it, once while the app runs, and the prompts that wait for this learn that it is over.
 */
export function useHasPenUsing(enabled = true, prompt = false): boolean | undefined {
  const { data, isStale } = usePenUsing(enabled);
  const isSettled = useSelector(({ smart_pen }) => smart_pen.hasShowAddPenAlert);
  useEffect(() => {
    // What the last run of the app knew is too old to bother anybody with.
    if (!prompt || isSettled || isStale || data === undefined) return;
    if (data || hasOfferedPen) dispatch(changeHasShowAddPenAlert(true));
    else {
      hasOfferedPen = true;
      navigate('AddPenAlert');
    }
  }, [prompt, isSettled, isStale, data]);
  return data ?? undefined;
}

const foundMacs = () => store.getState().smart_pen.pens.map(({ mac }) => mac);

/** The pens that the scan has found; a scan reports often, this changes once a second at most. */
function useIntervalPenIds(): string[] {
  const [ids, setIds] = useState(foundMacs);
  useEffect(() => {
    const timer = setInterval(() => {
      const next = foundMacs();
      setIds((held) => (held.join() === next.join() ? held : next));
    }, 1000);
    return () => clearInterval(timer);
  }, []);
  return ids;
}

const usePensById = read<BoundPen[], [ids: string[]]>((ids) => ({
  path: querySmartPensPath,
  isList: true,
  params: { ids },
  isBackground: true,
  enabled: ids.length > 0,
}));

/** Those of the found pens that are somebody's, by their MAC addresses. */
export function useSmartPens(): Set<string> {
  const ids = useIntervalPenIds();
  const { data, refetch } = usePensById(ids);
  const ownPens = useBindPens().length;
  useEffect(() => {
    if (foundMacs().length > 0) void refetch();
  }, [ownPens, refetch]);
  return new Set(data?.filter(({ bind }) => bind).map(({ mac }) => mac));
}

const classPens = (classId?: string) => ({
  path: listStudentsSmartPenByClassIdPath,
  params: { classId },
  isList: true,
  isBackground: true,
  untilRead: true,
  enabled: !!classId,
});

/** The students of a class with their pens. */
export const useStudentsSmartPenByClassId = readRows<MemberPen, [classId?: string]>(classPens);

/** The same as the school knows it now; a failure is told to nobody. */
export const fetchStudentsSmartPen = (classId: string) =>
  fetchPostQuery<MemberPen[]>({ ...classPens(classId), staleTime: 0, hideErrorToast: true });

/** By the list it is known whose a pen's writing is: that must not wait for the list to be read again, which may fail. */
function changeBindPens(mac: string, added: BoundPen[] = []) {
  lastChange = { owner: ownerNow(), at: Date.now(), mac, added };
  queryClient.setQueryData<BoundPen[]>(getQueryKeys(queryBindPensProp), (pens = []) => {
    const changed = [...pens];
    enterLastChange(changed, 0);
    return changed;
  });
}

export const useBindPenMutation = write<SmartPen>({
  path: bindSmartPenPath,
  loading: '正在处理',
  success: '绑定成功',
  refresh: [bindPenKey, hasPenUsingKey],
  processing: followsWithin,
  async then(_, pen) {
    changeBindPens(pen.mac, [{ ...pen, id: pen.mac, bind: true }]);
    // The pen service comes with the pen module, which the first screen does without.
    (await import('@/pen/penService')).connect(pen.mac);
  },
});

/** Binds a pen; a user who has one already is asked first. */
export const useGetBoundSmart = write<SmartPen, BoundPen | null>({
  path: getBoundSmartPenPath,
  loading: '正在处理',
  body: () => ({}),
  then: async (bound, pen, from) => {
    const who = AppType({ xq: '学生', xqteacher: '老师' });
    const title = `当前${who}已绑定mac:${pairingCodeOf(bound?.mac ?? '')}的智能笔，您确定要绑定新的智能笔吗？`;
    // Awaited: a second tap meanwhile asks nothing anew.
    if (!bound?.mac || (await confirm({ title }))) await useBindPenMutation.send(pen, { from });
  },
});

const unbindOwnPen = (path: string) =>
  write<{ mac: string; mobile: string }>({
    path,
    loading: '正在处理',
    success: '解绑成功',
    refresh: [bindPenKey, hasPenUsingKey],
    processing: followsWithin,
    then: (_, { mac }) => changeBindPens(mac),
    closes: true,
  });

export const useUnbindSmartPenMutation = unbindOwnPen(unbindSmartPenPath);
export const useUnbindSmartPen2Mutation = unbindOwnPen(unbindSmartPen2Path);

/** Tells the school which firmware a pen has; of no concern to the user. */
export const useUpdateSmartPensInfoMutation = write<{ id: string; firmware: string }[]>({
  path: updateSmartPensInfoPath,
  post: (pens) => postAPI(updateSmartPensInfoPath, pens).catch(() => undefined),
});
