import type { OpenCourseReportUser } from './management';
import { ownerName } from './openCourse';

export const unbound = '未绑定';

export interface BoardColumn {
  title: string;
  cellOf: (row: OpenCourseReportUser) => string | number;
}

type Field = Exclude<keyof OpenCourseReportUser, 'userDomain' | 'userOcTypeMap'>;
const field = (title: string, key: Field): BoardColumn => ({ title, cellOf: (row) => row[key] ?? '' });

/** The columns that can't sort. */
export const textColumns = [
  { title: '姓名', cellOf: ownerName },
  field('学科', 'subjectName'),
  field('年级', 'gradeName'),
];

const columnsOfKind: Record<string, BoardColumn[]> = {
  1: [field('公开课', 'openCount')],
  2: [field('听课节数', 'listenCount'), field('跨校听课', 'listenOutCount'), field('优质听课', 'listenShareCount')],
  3: [field('备课节数', 'prepareCount'), field('优质备课', 'prepareShareCount')],
  4: [field('会议数', 'conferenceCount')],
};

/** A teacher's map may hold only the types of which there are some. */
const typesOf = (users: OpenCourseReportUser[]): OpenCourseReportUser['userOcTypeMap'] =>
  Object.assign({}, ...users.map(({ userOcTypeMap }) => userOcTypeMap));

export const boardColumns = (users: OpenCourseReportUser[]): BoardColumn[] => [
  ...textColumns,
  ...Object.entries(typesOf(users) ?? {}).flatMap(
    ([type, kind]): BoardColumn[] =>
      columnsOfKind[type] ?? [{ title: kind.name ?? '', cellOf: (row) => row.userOcTypeMap?.[type]?.totalCount ?? 0 }],
  ),
];

export interface BoardOrder {
  /** The place of the column that sorts. */
  selected?: number;
  /** Those whose arrow points up: smaller first. */
  rising: number[];
}

/** The cells as they are shown and exported. Equal values keep the order of the reply. */
export function boardRows(users: OpenCourseReportUser[], { selected, rising }: BoardOrder) {
  const columns = boardColumns(users);
  const rows = users.map((user) => columns.map(({ cellOf }) => cellOf(user)));
  if (selected === undefined) return rows;
  const sign = rising.includes(selected) ? 1 : -1;
  return rows.sort((a, b) => sign * (Number(a[selected] ?? 0) - Number(b[selected] ?? 0)));
}

export const isLacking = (value: unknown) => value === 0 || value === '0' || value === unbound;
