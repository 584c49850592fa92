import { delay } from '@/domain/time/time';
import { useBackKeyCloses } from '@/platform/input/backKey';
import { defineAlert } from '@/popup/define';
import { ToastView } from '@/popup/host/ToastView';

function Preparing() {
  useBackKeyCloses();
  return <ToastView data={{ loading: true, msg: '正在处理图片' }} />;
}

const show = defineAlert('PreparingPictures', Preparing, { alpha: 0 });

/** Until the step has ended nobody can send the form below, which would go without its pictures. */
export async function whilePreparing<T>(step: () => Promise<T>): Promise<T> {
  show();
  // A popup opens a moment after it was asked for, and only then can it be closed.
  await delay(0);
  try {
    return await step();
  } finally {
    await new Promise<void>((gone) => show.hideThen(gone));
  }
}
