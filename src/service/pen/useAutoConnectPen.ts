import { useEffect, useRef, useState } from 'react';
import { useBindPens } from '@/api/pens/pens';
import { PenStatus } from '@/domain/pens/pen';
import { connect, writePenLog } from '@/pen/penService';
import { useAppState } from '@/platform/device/appState';
import { useIsLogin, useLoginUserStudent } from '@/store/loginState';
import { changeAutoConnect } from '@/store/slices/smartPen';
import { dispatch, store, useSelector } from '@/store/store';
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
  const link = useSelector(({ smart_pen }) => smart_pen.sdkConnectPenStatus);
  const mac = useSelector(({ smart_pen }) => smart_pen.connectedPen?.mac);
  useEffect(() => {
    const timer = setInterval(rescan, rescanInterval);
    return () => clearInterval(timer);
  }, []);
  useEffect(() => {
    if (link?.status !== 1) return;
    writePenLog('连接失败，强制重新扫描');
    rescan();
  }, [link]);
  useEffect(() => {
    if (!mac) return undefined;
    const connectedAt = Date.now();
    return () => {
      if (Date.now() - connectedAt > longConnection) rescan();
    };
  }, [mac]);
}

/** Connects the first of the user's pens that the scan finds. */
export function useAutoConnectPen() {
  const isLogin = useIsLogin();
  const studentId = useLoginUserStudent()?.id;
  const isActive = useAppState() === 'active';
  const ownPens = useBindPens();
  const foundPens = useSelector(({ smart_pen }) => smart_pen.pens);
  const connectedPen = useSelector(({ smart_pen }) => smart_pen.connectedPen);
  const link = useSelector(({ smart_pen }) => smart_pen.sdkConnectPenStatus);
  const isCollecting = useSelector(({ smart_pen }) => smart_pen.isCollecting);
  /** Counts the app's turns to ask for a pen; in each it asks once. */
  const [turn, setTurn] = useState(0);
  const lastAsked = useRef(0);
  useRescan();

  useEffect(() => void dispatch(changeAutoConnect(true)), [isLogin]);
  useEffect(() => {
    const nextTurn = () => setTurn((count) => count + 1);
    const soon = setTimeout(nextTurn, patience);
    const timer = setInterval(nextTurn, connectInterval);
    return () => {
      clearTimeout(soon);
      clearInterval(timer);
    };
  }, [connectedPen, link, isLogin, studentId]);

  useEffect(() => {
    const { isAutoConnect, connectedPen: isTaken, connectPenStatus } = store.getState().smart_pen;
    if (!isActive || !isLogin || isCollecting || !isAutoConnect || turn === lastAsked.current) return;
    // The pen that the user has just chosen needs time to answer, while the scan goes on to find the others.
    if (isTaken || connectPenStatus === PenStatus.Connecting) return;
    const pen = ownPens.find(({ mac }) => foundPens.some((found) => found.mac === mac));
    if (!pen) return;
    lastAsked.current = turn;
    connect(pen.mac);
  }, [turn, isActive, isLogin, isCollecting, ownPens, foundPens]);
}
