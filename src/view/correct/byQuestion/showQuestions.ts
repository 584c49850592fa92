import { changeQbtIndex } from '@/store/slices/correct';
import { changeCorrectPointData } from '@/store/slices/smartPen';
import { dispatch } from '@/store/store';

/** The teacher's own choice; the pen's last point would lead back to its question. */
export function showQuestions(ids: string[]) {
  dispatch(changeCorrectPointData());
  dispatch(changeQbtIndex(ids));
}
