import { isAppraisedByManager, isMeeting, RecordKind, type OpenCourse } from './openCourse';

/** Where a card stands. None of these: in its owner's list. */
export interface RecordView {
  isManagement?: boolean;
  /** Among the courses of the whole school. */
  isAll?: boolean;
  /** Among records opened from another card. */
  isFromDetail?: boolean;
  /** In a quality list. */
  isFromHigh?: boolean;
}

export const ChipKind = { homework: 0, handout: 1, courseware: 2, attachment: 3, appraisal: 4 } as const;

/** A chip of a card, as the screen behind it gets it. */
export interface FunItem {
  name: string;
  value: number;
  /** A press does nothing. */
  noValue?: boolean;
  /** Nothing lies behind it yet. */
  noColor?: boolean;
}

const fileChips = [
  { name: '作业', value: ChipKind.homework, flag: 'isQbr1' },
  { name: '讲义', value: ChipKind.handout, flag: 'isQbr3' },
  { name: '课件', value: ChipKind.courseware, flag: 'isCourse' },
  { name: '附件', value: ChipKind.attachment, flag: 'isAttach' },
] as const;

export function chipsOf(record: OpenCourse, { isManagement, isAll, isFromHigh }: RecordView): FunItem[] {
  const files = (record.type === RecordKind.preparation ? fileChips : fileChips.slice(-1)).map(({ flag, ...chip }) => {
    const isEmpty = record[flag] === 1;
    return { ...chip, noValue: isEmpty && !!(isFromHigh || isAll || isManagement), noColor: isEmpty && !isManagement };
  });
  const showsAppraisal = record.type !== RecordKind.course && isAppraisedByManager(record) && !isManagement;
  return showsAppraisal ? [...files, { name: '评价', value: ChipKind.appraisal }] : files;
}

/** What stands at the right end of the chips. */
export type RowEnd = '笔迹' | '查看笔迹' | '查看评价' | 'lecturer' | 'scope';

export function rowEndOf(record: OpenCourse, view: RecordView, viewerId?: string): RowEnd | undefined {
  if (view.isManagement) return undefined;
  if (view.isAll) return 'lecturer';
  if (record.type === RecordKind.observation) return view.isFromHigh ? '笔迹' : 'scope';
  if (isMeeting(record.type)) return '查看笔迹';
  const isAnothers = view.isFromDetail && viewerId !== record.userId;
  return record.type === RecordKind.course && record.isOcScore === 0 && !isAnothers ? '查看评价' : undefined;
}
