import type { MicroLesson } from '@/domain/lessons/microLesson';
import { navigate } from '@/nav/navigation';
import { Toast } from '@/popup/Toast';

/** A video that the school is still converting has no address yet. */
export function playLesson(item: MicroLesson) {
  if (item.url) navigate('VideoPlayer', { videoUrl: item.url, item });
  else Toast.error('视频获取失败');
}
