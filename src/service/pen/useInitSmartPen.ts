/*
 * Starts all that keeps the pens working and ties it to the life of the component that calls the
 * hook. Scanning, connecting and upload settings run in hooks of their own; the effects here add a
 * five-second tick, the stored ink and the socket listener. The tick and the listener return their
 * own clean-up, which React runs on unmount.
 */
import { useEffect } from 'react';
import { inkColourKey, inkThicknessKey, penWidthKey } from '@/config/storageKeys';
import { checkInterval, checkUploadPointData, disconnect, setPointDataFC, setPointDataTK } from '@/pen/penService';
import { useBindSmartPenService } from '@/pen/useBindSmartPenService';
import { storage } from '@/platform/storage/storage';
import { useIsLogin, useLoginUserStudent } from '@/store/loginState';
import { penEvents } from './penEvents';
import { listenForStrokes } from './socketStrokes';
import { useAutoConnectPen } from './useAutoConnectPen';
import { useAutoScan } from './useAutoScan';
import { useAutoSetOtherData } from './useAutoSetOtherData';

const tickInterval = 5000;
const usualWidth = 2;

function startTicks() {
  const timer = setInterval(() => {
    checkInterval();
    checkUploadPointData();
  }, tickInterval);
  return () => clearInterval(timer);
}

/** The pens begin each start in thin black. */
function resumeInk() {
  const [tk, fc] = [inkThicknessKey, inkColourKey].map(storage.getNumber);
  // A stored 0 is skipped just like a missing value.
  if (tk) setPointDataTK(tk);
  if (fc) setPointDataFC(fc);
}

/** The link to the pens, which runs by itself as long as the app does. */
export function useInitSmartPen() {
  // Both values trigger the disconnect below, which also runs on the first mount.
  const isLogin = useIsLogin();
  const studentId = useLoginUserStudent()?.id;
  useBindSmartPenService(penEvents);
  useAutoScan();
  useAutoConnectPen();
  useAutoSetOtherData();
  // The pen belongs to whoever was signed in.
  useEffect(() => disconnect(), [isLogin, studentId]);
  useEffect(startTicks, []);
  useEffect(resumeInk, []);
  useEffect(listenForStrokes, []);
  useEffect(() => {
    // Only a missing width is filled in; a stored 0 stays.
    if (storage.getNumber(penWidthKey) === undefined) storage.set(penWidthKey, usualWidth);
  }, []);
}
