/*
 * Holds the fixed lists that are referred to by id, and turns ids into entries and names into ids.
 * The two ways treat a miss differently: `pick` leaves out an id that it doesn't find, while
 * `idsOf` throws. Areas form a tree, which is flattened before it is searched.
 */
import type { Named } from '@/domain/account/user';
import type { Area } from '@/domain/papers/areas';

/** What all schools pick their subjects, grades and textbooks from. */

export const subjects: Named[] = [
  { id: '1', name: '语文' },
  { id: '2', name: '数学' },
  { id: '3', name: '英语' },
  { id: '4', name: '道德与法治' },
  { id: '5', name: '历史' },
  { id: '6', name: '地理' },
  { id: '7', name: '生物' },
  { id: '8', name: '物理' },
  { id: '9', name: '化学' },
];

interface Grade extends Named {
  simpleName: string;
}

/**
 * Pairs of full and short name. The position decides the id in `grades`, so a grade put in between
 * would shift the ids of those after it.
 */
const gradeNames = [
  ['一年级', '二年级', '三年级', '四年级', '五年级', '六年级'].map((name) => [name, name]),
  [
    ['七年级', '初一'],
    ['八年级', '初二'],
    ['九年级', '初三'],
    ['高一', '高一'],
    ['高二', '高二'],
    ['高三', '高三'],
  ],
].flat();

/**
 * Twelve pairs give 101 to 112: 九年级 at index 8 becomes 109. Its short name 初三 is also that of 400,
 * so a short name alone doesn't tell which grade is meant.
 */
export const grades: Grade[] = [
  ...gradeNames.map(([name = '', simpleName = ''], index) => ({ id: String(101 + index), name, simpleName })),
  { id: '400', name: '中考复习', simpleName: '初三' },
];

export const editions: Named[] = [
  { id: '201', name: '人教版' },
  { id: '202', name: '北师大版' },
  { id: '203', name: '苏教版' },
  { id: '204', name: '外研版' },
  { id: '205', name: '浙教版' },
];

export const semesters: Named[] = [
  { id: '1', name: '上学期' },
  { id: '2', name: '下学期' },
  { id: '0', name: '全学年' },
  { id: '3', name: '中考' },
];

export const areas: Area[] = [
  {
    id: '330000',
    name: '浙江省',
    children: [{ id: '330100', name: '杭州市', children: [{ id: '330106', name: '西湖区' }] }],
  },
  {
    id: '320000',
    name: '江苏省',
    children: [{ id: '320100', name: '南京市', children: [{ id: '320106', name: '鼓楼区' }] }],
  },
];

/**
 * Depth first, an area before its parts. For 330100, `areaIdsWithin` finds it in the flattened
 * tree and flattens it again, which gives 330100 and 330106.
 */
const withParts = (area: Area): Area[] => [area, ...(area.children ?? []).flatMap(withParts)];

/** The area and all that lie inside it. */
export const areaIdsWithin = (areaId: string) =>
  areas
    .flatMap(withParts)
    .filter(({ id }) => id === areaId)
    .flatMap(withParts)
    .map(({ id }) => id);

/** Those of `list` that `ids` name, in the order of `ids`. */
export const pick = <T extends Named>(list: T[], ids: string[] = []): T[] =>
  ids.flatMap((id) => list.find((entry) => entry.id === id) ?? []);

export const idsOf = (list: Named[], ...names: string[]) =>
  names.map((name) => {
    const entry = list.find((each) => each.name === name);
    if (!entry) throw new Error(`No ${name}`);
    return entry.id;
  });

export const gradeOf = (gradeId: string | undefined) => grades.find(({ id }) => id === gradeId);

export const subjectOf = (subjectId: string | undefined) => subjects.find(({ id }) => id === subjectId);
