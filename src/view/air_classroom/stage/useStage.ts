/*
 * Joins the two ways of recording, pages captured into a PDF and a media recording, with the
 * canvas and the cleaning up of the store. The view passes through `useClassRecord`, and what
 * comes back as `shown` is what the screen should draw. The screen hands the returned object to
 * `StagePage` and `RoundButtons`, which share its refs and its requesting state. Leaving is
 * guarded for as long as either recording runs.
 */
import { useEffect, useRef, useState } from 'react';
import { DoodleTool } from '@/domain/lessons/doodles';
import { MediaRecordStatus } from '@/domain/lessons/mediaRecord';
import { useLeaveGuard } from '@/nav/useLeaveGuard';
import { confirm } from '@/popup/confirm';
import { choosePublish } from '@/service/recording/openers';
import { publishRecording } from '@/service/recording/publishRecording';
import { useRecorder } from '@/service/recording/useRecorder';
import { changeIgnorePages, changeIsStartClass, reset } from '@/store/slices/airClassroom';
import { changeDrawType } from '@/store/slices/correct';
import { changeRealTimeReceivePenPointData } from '@/store/slices/smartPen';
import { dispatch, store, useSelector } from '@/store/store';
import type { PenStrokesCanvasHandle } from '@/view/tea_pen/canvas/usePageViews';
import { useLandscape } from '@/view/tea_pen/useLandscape';
import { useClassRecord, type StageView } from './useClassRecord';

/**
 * `ignorePages` must be read before `reset` and put back after it, since the reset would lose it.
 */
function clearStage() {
  // The pen link names these pages only when they change.
  const { ignorePages } = store.getState().air_classroom;
  dispatch(changeRealTimeReceivePenPointData());
  dispatch(changeDrawType(DoodleTool.none));
  dispatch(reset());
  dispatch(changeIgnorePages(ignorePages));
}

/** All that the board and face-to-face marking have in common, apart from where their pages come from. */
export function useStage(view: StageView, classId: string | undefined, recording: Parameters<typeof useRecorder>[0]) {
  const record = useClassRecord(view, classId);
  const recorder = useRecorder(recording);
  const canvas = useRef<PenStrokesCanvasHandle>(null);
  const [isRequesting, setRequesting] = useState(false);
  const isLandscape = useLandscape();
  // The drawing tool lives in a slice of its own, so it is cleared both on arrival and on leaving.
  useEffect(() => {
    dispatch(changeDrawType(DoodleTool.none));
    return clearStage;
  }, []);

  const isRecording = useSelector(
    ({ air_classroom, media }) => air_classroom.isStartClass || media.status !== MediaRecordStatus.Idle,
  );
  /** While something is being recorded, a step back only ends that. */
  useLeaveGuard(isRecording, async () => {
    // Ending the class record here still leads to the question about its PDF. The media status is
    // read afresh after the answer, because that recording may have ended while the question stood
    // open.
    const title = '正在录制课件,确定要退出录制？';
    if (await confirm({ title, cancelTitle: '继续录制', submitTitle: '退出录制' })) {
      dispatch(changeIsStartClass(false));
      if (store.getState().media.status !== MediaRecordStatus.Idle) recorder.discard();
    }
    // False for both answers: the screen stays, and after a yes the next step back is no longer
    // guarded.
    return false;
  });

  // `record` belongs to the render in which this was called, so the lesson is filed under the work
  // shown then, even if the page changes while the recorder stops. Without a path nothing is
  // published.
  async function uploadMiclesson() {
    const path = await recorder.stop();
    const { qbId, pageData } = record.shown;
    const params = { topicId: '9', qbId: qbId ?? '', isQbOrQbr: pageData?.isQbOrQbr ?? 1, onlyCourse: 0 };
    if (path) publishRecording({ path, chooseScope: choosePublish, ending: '微课视频', params });
  }

  return { ...record, recorder, canvas, isRequesting, setRequesting, isLandscape, uploadMiclesson };
}

export type Stage = ReturnType<typeof useStage>;
