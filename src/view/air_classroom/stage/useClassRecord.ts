import { hashKey } from '@tanstack/react-query';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { View } from 'react-native';
import { uploadService } from '@/api/core/uploadService';
import { formatDate } from '@/domain/time/time';
import { files } from '@/platform/files/files';
import { captureView } from '@/platform/media/viewShot';
import { shareToChat } from '@/platform/share/shareToChat';
import { confirm } from '@/popup/confirm';
import { Toast } from '@/popup/Toast';
import { OutdatedAnswer, sessionNumber } from '@/store/session';
import { useSelector } from '@/store/store';
import type { PenStrokesCanvasProps } from '@/view/tea_pen/canvas/PenStrokesCanvas';
import { pdfOf } from '@/view/tea_pen/sharePagesAsPdf';

/** Which page is on the stage, and whose writing. */
export type StageView = Pick<
  PenStrokesCanvasProps,
  'pageData' | 'qbId' | 'userType' | 'studentId' | 'fixedUserId' | 'studentIds' | 'studentPageIdInfo'
>;

/** A change that waits for the capture of what it replaces. */
interface Step {
  view: StageView;
  isRecorded: boolean;
  endsRecord: boolean;
}

/** A page that is read again may have its picture under another address, and is still the one that it was. */
const contentOf = ({ pageData, ...look }: StageView) =>
  hashKey([pageData?.pageId, pageData?.paperTypeInt, pageData?.userOrStudentId, look]);

const ignore = () => undefined;

/** A class can't be held again: its PDF is offered for another try until it has arrived or is given up. */
async function upload(path: string, name: string, classId?: string): Promise<void> {
  try {
    await uploadService.addOwnClassRecord({ uri: `file://${path}`, name, type: 'file/pdf' }, { classId, name });
  } catch (failure) {
    const buttons = { cancelTitle: '放弃', submitTitle: '重新上传' };
    // By its name it is no repeat of the question about another class.
    const question = { title: '课件上传失败', description: name, ...buttons, waits: true };
    if (failure instanceof OutdatedAnswer || !(await confirm(question))) throw failure;
    await upload(path, name, classId);
  }
}

async function keepRecord(captures: string[], classId?: string) {
  if (captures.length === 0) return Toast.error('生成pdf失败');
  const session = sessionNumber();
  const isShared = await confirm({
    title: '已将板书笔迹生成PDF， 要现在下载吗?',
    description: '您可以在“我的”-“板书笔迹”中 找到此',
    cancelTitle: '暂不',
    submitTitle: '下载',
  });
  const name = `讲题课件-${formatDate(Date.now(), 'yyyyMMdd-HH:mm')}.pdf`;
  const path = await pdfOf(captures, name).catch(ignore);
  for (const capture of captures) files.delete(capture).catch(ignore);
  if (session !== sessionNumber()) return;
  if (!path) return Toast.error('生成pdf失败');
  await upload(path, name, classId);
  if (isShared) shareToChat(path);
}

/**
 * Gives the view to show in `area`. While a class is recorded, a view goes only once it has been captured, and at the
 * end the captures become a PDF.
 */
export function useClassRecord(view: StageView, classId?: string) {
  const area = useRef<View>(null);
  const isStartClass = useSelector(({ air_classroom }) => air_classroom.isStartClass);
  const content = contentOf(view);
  const [seen, see] = useState({ content, isStartClass });
  const [shown, show] = useState(view);
  const [steps, setSteps] = useState<Step[]>([]);
  if (seen.content !== content || seen.isStartClass !== isStartClass) {
    see({ content, isStartClass });
    const isRecorded = seen.isStartClass;
    const endsRecord = isRecorded && !isStartClass;
    const last = steps.at(-1);
    if (!isRecorded && !last) show(view);
    // What it would have shown never came on show, and has no place in the record.
    else if (last && !last.endsRecord && !endsRecord) setSteps([...steps.slice(0, -1), { ...last, view }]);
    else setSteps([...steps, { view, isRecorded, endsRecord }]);
  }

  const captures = useRef<string[]>([]);
  const [next] = steps;
  const [taken, setTaken] = useState(0);
  const goOn = useEffectEvent((session: number, path?: string) => {
    const { view: nextView, endsRecord } = next!;
    const isReplaced = endsRecord || contentOf(nextView) !== contentOf(shown);
    if (path && isReplaced) captures.current.push(path);
    show(nextView);
    setSteps((waiting) => waiting.slice(1));
    setTaken(taken + 1);
    if (endsRecord && session === sessionNumber()) keepRecord(captures.current.splice(0), classId).catch(ignore);
  });
  const take = useEffectEvent(async () => {
    const session = sessionNumber();
    const isCaptured = next!.isRecorded && shown.pageData;
    goOn(session, isCaptured ? await captureView(area).catch(ignore) : undefined);
  });
  const isWaiting = !!next;
  useEffect(() => {
    if (isWaiting) void take();
  }, [isWaiting, taken]);

  return { area, shown: contentOf(shown) === content ? view : shown, isBehind: isWaiting };
}
