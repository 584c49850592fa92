import { useEffect, useRef, useState } from 'react';
import { fetchBindPens, useBindPens, useKnownBindPens } from '@/api/pens/pens';
import { PenStatus, type SmartPen } from '@/domain/pens/pen';
import { link } from '@/pen/link';
import { connect, disconnect, writePenLog } from '@/pen/penService';
import { useAppState } from '@/platform/device/appState';
import { useIsLogin, useLoginUserStudent } from '@/store/loginState';
import { changeAutoConnect, changeConnectPenStatus } from '@/store/slices/smartPen';
import { dispatch, store, useSelector } from '@/store/store';
import { penLogin } from './penLogin';
import { trueList } from './trueList';
import { rescan } from './useAutoScan';

const second = 1000;
/**
 * The scan needs this long to find all pens, and a pen to answer. One that refuses, because another phone has it, would
 * otherwise be asked without pause.
 */
const patience = 3 * second;
const connectInterval = 120 * second;
const rescanInterval = 480 * second;
/** A pen that goes after so long has fallen asleep, and only a new search finds it again. */
const longConnection = 60 * second;

function useRescan() {
  const sdkStatus = useSelector(({ smart_pen }) => smart_pen.sdkConnectPenStatus);
  const mac = useSelector(({ smart_pen }) => smart_pen.connectedPen?.mac);
  useEffect(() => {
    const timer = setInterval(rescan, rescanInterval);
    return () => clearInterval(timer);
  }, []);
  useEffect(() => {
    if (sdkStatus?.status !== 1) return;
    writePenLog('连接失败，强制重新扫描');
    rescan();
  }, [sdkStatus]);
  useEffect(() => {
    if (!mac) return undefined;
    const connectedAt = Date.now();
    return () => {
      if (Date.now() - connectedAt > longConnection) rescan();
    };
  }, [mac]);
}

/** A pen that was given away holds somebody else's writing from now on. */
function useLetGoOfFormerPens() {
  const ownPens = useKnownBindPens();
  const known = useRef(ownPens);
  useEffect(() => {
    if (!ownPens) return;
    const former = known.current?.filter(({ mac }) => !ownPens.some((pen) => pen.mac === mac)) ?? [];
    known.current = ownPens;
    if (former.some(({ mac }) => mac === link.mac)) disconnect();
  }, [ownPens]);
}

/** Absent also while the app must leave the pens alone. */
function penToConnect(ownPens: readonly SmartPen[]) {
  const { isAutoConnect, isCollecting, connectedPen, connectPenStatus, pens } = store.getState().smart_pen;
  // The pen that the user has just chosen needs time to answer, while the scan goes on to find the others.
  if (!isAutoConnect || isCollecting || connectedPen || connectPenStatus === PenStatus.Connecting) return undefined;
  return ownPens.find(({ mac }) => pens.some((found) => found.mac === mac));
}

/**
 * A pen on the app's list may be another's by now, and would hand over their homework as soon as it is connected.
 * Answers whether one was asked to connect.
 */
async function connectIfStillOwn(
  known: readonly SmartPen[],
  choose: (pens: readonly SmartPen[]) => SmartPen | undefined,
): Promise<boolean> {
  const login = penLogin();
  const pens = (await trueList(fetchBindPens)) ?? known;
  const pen = login === penLogin() && choose(pens);
  if (pen) connect(pen.mac);
  return !!pen;
}

/** Connects one of the user's pens by their own wish, unless they leave all pens alone meanwhile. */
export async function connectOwnPen(pen: SmartPen) {
  dispatch(changeAutoConnect(true));
  dispatch(changeConnectPenStatus(PenStatus.Connecting));
  const isAsked = await connectIfStillOwn([pen], (pens) =>
    store.getState().smart_pen.isAutoConnect ? pens.find(({ mac }) => mac === pen.mac) : undefined,
  );
  if (isAsked) return;
  const isLinked = !!store.getState().smart_pen.connectedPen;
  dispatch(changeConnectPenStatus(isLinked ? PenStatus.Connected : PenStatus.Disconnected));
}

/** Connects the first of the user's pens that the scan finds. */
export function useAutoConnectPen() {
  const isLogin = useIsLogin();
  const studentId = useLoginUserStudent()?.id;
  const isActive = useAppState() === 'active';
  const ownPens = useBindPens();
  const foundPens = useSelector(({ smart_pen }) => smart_pen.pens);
  const connectedPen = useSelector(({ smart_pen }) => smart_pen.connectedPen);
  const sdkStatus = useSelector(({ smart_pen }) => smart_pen.sdkConnectPenStatus);
  const isCollecting = useSelector(({ smart_pen }) => smart_pen.isCollecting);
  /** Counts the app's turns to ask for a pen; in each it asks once. */
  const [turn, setTurn] = useState(0);
  const lastAsked = useRef(0);
  useRescan();
  useLetGoOfFormerPens();

  useEffect(() => void dispatch(changeAutoConnect(true)), [isLogin]);
  useEffect(() => {
    const nextTurn = () => setTurn((count) => count + 1);
    const soon = setTimeout(nextTurn, patience);
    const timer = setInterval(nextTurn, connectInterval);
    return () => {
      clearTimeout(soon);
      clearInterval(timer);
    };
  }, [connectedPen, sdkStatus, isLogin, studentId]);

  useEffect(() => {
    if (!isActive || !isLogin || turn === lastAsked.current || !penToConnect(ownPens)) return;
    lastAsked.current = turn;
    void connectIfStillOwn(ownPens, penToConnect);
  }, [turn, isActive, isLogin, isCollecting, ownPens, foundPens]);
}
