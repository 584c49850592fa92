/*
 * Lists the research records to seed, as plain data that seedResearch walks through from top to
 * bottom. Small builders fix the kind of a record, and shared fragments such as second or byBoth
 * are spread into its details. Teachers, sections and tied records are given by name here and
 * turned into ids later, so the spelling has to match exactly.
 */
import { organIds } from '../organs';
import type { KindName } from './forms';

export interface RecordPlan {
  kind: KindName;
  /**
   * Must have joined the record's organ, because the subject and the default grade come from that
   * membership.
   */
  teacher: string;
  /**
   * The record's id is made from this, so it must be unique across all kinds and teachers.
   */
  name: string;
  /** Days ago; a course may lie ahead. */
  day: number;
  /** None: 第一中学. */
  organId?: string;
  /** None: the last that the teacher teaches. */
  grade?: string;
  /**
   * The full title as the textbooks have it, number included, since the section's id is made from
   * that text.
   */
  section?: string;
  /** Of a course. */
  period?: number;
  isDistrict?: boolean;
  /** The name of an observation's course, or of a course's preparation; it stands earlier in the list. */
  tiedTo?: string;
  /** What the listener gave, item by item. */
  scores?: number[];
  /** How many groups of the teacher's notebook it takes. */
  groups?: number;
  isAuto?: boolean;
  /** Its notebook has been archived since. */
  isArchived?: boolean;
  quality?: ('isShareAdmin' | 'isShareLead')[];
  praisedBy?: string[];
}

type More = Partial<RecordPlan>;
/**
 * Takes the kind first and returns a builder for records of that kind. As more is spread last, it
 * would also win over the four fixed fields.
 */
const planOf =
  (kind: KindName) =>
  (teacher: string, name: string, day: number, more: More = {}): RecordPlan => ({ kind, teacher, name, day, ...more });
const course = planOf('公开课');
const observation = planOf('听课');
const preparation = planOf('备课');
const meeting = planOf('会议');

const second = { organId: organIds.second };
const small = { organId: organIds.small };
const bySchool: More = { quality: ['isShareAdmin'] };
const byBoth: More = { quality: ['isShareAdmin', 'isShareLead'] };

/**
 * Exported because seedLinks finds this one record again by its name and attaches the links to it.
 */
export const fullPreparation = '二次函数的图象和性质';
const beiying = '《背影》第二课时';
const parabola = { section: '22.1 二次函数的图象和性质' };

// prettier-ignore
const earlierLessons = [
  '实际问题与一元二次方程', '根与系数的关系', '因式分解法', '公式法', '配方法', '一元二次方程的概念',
  '图形的旋转', '中心对称', '垂径定理', '圆周角定理', '随机事件',
];

/**
 * Whatever a record is tied to stands above it, since appraising reads the course from the
 * database. The archived meeting precedes the same teacher's other meetings, because archiving is
 * asked for by owner and form, not by record. The earlier lessons lie four days apart, from 7 to
 * 47 days ago.
 */
export const plans: RecordPlan[] = [
  meeting('王芳', '上学期教学工作总结会', 80, { groups: 1, isArchived: true }),
  meeting('王芳', '九年级备课组会', 16, { groups: 1 }),
  meeting('王芳', '期中质量分析会', 6, { groups: 1 }),
  planOf('集体研修')('王芳', '单元整体教学研修', 9, { groups: 1 }),
  preparation('王芳', fullPreparation, 3, { ...parabola, groups: 2 }),
  ...earlierLessons.map((name, place) => preparation('王芳', name, 7 + 4 * place)),
  preparation('孙国平', '备课记录 质量守恒', 10, { groups: 1, isAuto: true }),
  preparation('孙国平', '备课记录 化学方程式', 4, { groups: 1, isAuto: true }),
  preparation('林晓燕', '《背影》教学设计', 14, { ...byBoth, section: '背影', groups: 1, praisedBy: ['刘洋', '王芳'] }),
  preparation('刘洋', '《岳阳楼记》教学设计', 18, { ...second, ...bySchool, groups: 1, praisedBy: ['高翔'] }),
  preparation('吴强', '有理数的加法', 21, { ...small, ...bySchool, section: '1.2 有理数' }),

  course('王芳', '二次函数的图象（一）', -3, { ...parabola, period: 2, tiedTo: fullPreparation }),
  course('王芳', '二次函数的图象（二）', -10, { ...parabola, period: 3, tiedTo: fullPreparation, isDistrict: true }),
  course('王芳', '勾股定理的逆定理', 2, { grade: '八年级', section: '13.1 勾股定理', period: 4 }),
  course('林晓燕', beiying, 8, { section: '背影', period: 2, isDistrict: true, tiedTo: '《背影》教学设计' }),
  course('赵雪梅', '现在完成时复习', 1, { period: 1 }),
  course('孙国平', '质量守恒定律', 12, { period: 5 }),
  course('陈立新', '浮力的应用', -6, { period: 4 }),
  course('何志远', '辛亥革命', -20, { period: 6 }),
  course('高翔', '《藤野先生》细读', 25, { ...second, period: 3, isDistrict: true }),
  course('周敏', '一般过去时', 28, { ...small, period: 2, isDistrict: true }),

  observation('孙国平', '听《背影》', 8, { tiedTo: beiying, scores: [8, 10], groups: 1 }),
  observation('孙国平', '勾股定理/逆定理', 2, { tiedTo: '勾股定理的逆定理', groups: 1 }),
  observation('刘洋', '《背影》听课札记', 8, { tiedTo: beiying, scores: [7, 8], groups: 1 }),
  observation('高翔', '区级听课：《背影》', 8, { ...second, tiedTo: beiying, isDistrict: true }),
  observation('王芳', '听《质量守恒定律》', 12, {
    ...bySchool,
    tiedTo: '质量守恒定律',
    groups: 1,
    praisedBy: ['林晓燕'],
  }),
  observation('林晓燕', '听《藤野先生》', 25, { ...byBoth, tiedTo: '《藤野先生》细读', isDistrict: true, groups: 1 }),
  observation('刘洋', '《藤野先生》课堂观察', 25, { ...second, ...bySchool, tiedTo: '《藤野先生》细读', groups: 1 }),
  observation('吴强', '听《一般过去时》', 28, { ...small, ...bySchool, tiedTo: '一般过去时', praisedBy: ['周敏'] }),
];
