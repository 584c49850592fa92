/*
 * Offers printing, clearing and viewing of pen strokes for a student's work. Whether the student
 * writes with a pen isn't known to the card, so it is worked out here and added to the card that
 * the entries are tested against.
 */
import { useHasPenUsing } from '@/api/pens/pens';
import { isUnlaid, studentsWork } from '@/domain/works/work';
import { navigate } from '@/nav/navigation';
import { Toast } from '@/popup/Toast';
import { useLoginUserStudent } from '@/store/loginState';
import type { CardMenuProps } from './cardMenu';
import type { CardWork, WorkAction } from './cardWork';
import { MenuEntries } from './MenuEntries';
import { askToClearWork, shareWork } from './sharedEntries';

function showStrokes({ item, type }: CardWork) {
  // Whole-page strokes need a page laid with the code, so an unlaid work gets an explanation
  // instead of the screen.
  if (isUnlaid(item)) Toast.error('作业未铺智能码，没有整页笔迹');
  else navigate('StuPenStrokes', studentsWork(item, type));
}

const entries: WorkAction<CardWork & { writesWithPen: boolean }>[] = [
  { name: '分享打印', isOffered: ({ item }) => !!item.wordUrl, run: shareWork },
  { name: '清除笔迹', run: askToClearWork },
  { name: '整页笔迹', isOffered: ({ writesWithPen }) => writesWithPen, run: showStrokes },
];

/** What a family can do with a work, beyond the buttons of its card. */
export default function StuWorkMenu({ hide, ...card }: CardMenuProps) {
  const hasPen = useHasPenUsing(false);
  const school = useLoginUserStudent()?.organDomain;
  // Either is enough: a pen in use, or a school whose `strokeManage` is 0. With no student or
  // school loaded the second is false, as undefined isn't 0.
  const writesWithPen = !!hasPen || school?.strokeManage === 0;
  return <MenuEntries entries={entries} card={{ ...card, writesWithPen }} hide={hide} />;
}
