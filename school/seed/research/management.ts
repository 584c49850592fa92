/*
 * Adds the appraisal tables and what each manager is in charge of. A list of items serves as a
 * template: addTable copies it under a keeper and a classify, so the two schools share one wording
 * and the district has its own. Organs must be there first, because the district's id is read from
 * 第一中学.
 */
import { Classify, ItemKind } from '@/domain/research/appraisal';
import { grades, idsOf, subjects } from '../../catalogues/lookups';
import { idOf, type Database } from '../../records/database';
import type { ManagerSet, ScoreItem } from '../../records/research';
import { organIds } from '../organs';
import { teacherId } from '../teachers';

type Item = Omit<ScoreItem, 'id' | 'keeperId' | 'classify'>;

/**
 * The criteria go in as HTML, so tags inside them are kept, and they are numbered from 1.
 */
const scored = (name: string, ...criteria: string[]): Item => ({
  name,
  type: ItemKind.score,
  score: 10,
  scoreOptions: [6, 8, 10],
  itemContent: criteria.map((line, place) => `<p>${place + 1}. ${line}</p>`).join(''),
});
const comment = (name: string): Item => ({ name, type: ItemKind.comment, itemContent: '' });

const ofSchool = [
  scored('教学目标', '目标<b>明确具体</b>，符合课程标准和学生实际。', '重点突出，难点处理得当。'),
  scored('教学过程', '环节<b>层次清楚</b>，时间分配合理。', '关注全体学生，留有思考和练习的时间。'),
  comment('优点'),
  comment('建议'),
];
const ofDistrict = [
  { name: '综合等级', type: ItemKind.level, itemContent: '', scoreOptionStrs: ['甲', '乙', '丙', '丁'] },
  comment('评语'),
];

/** The scoring tables, and who manages whom. */
export function seedManagement(db: Database) {
  const { first, second, small } = organIds;
  const districtId = db.organs.get(first).areaId!;
  // The id is made from keeper, classify and item name, so names must differ within one table.
  const addTable = (keeperId: string, classify: number, items: Item[]) =>
    items.forEach((item) =>
      db.scoreItems.add({ id: idOf(`${keeperId} ${classify} ${item.name}`), keeperId, classify, ...item }),
    );
  for (const organId of [first, second])
    for (const classify of [Classify.listener, Classify.school]) addTable(organId, classify, ofSchool);
  addTable(districtId, Classify.district, ofDistrict);

  // Starts with no grades and no subjects; whatever the given set contains replaces that.
  const addSet = (name: string, organId: string, set: Partial<ManagerSet>) =>
    db.managerSets.add({
      id: idOf(`set ${name}`),
      userId: teacherId(name),
      organId,
      gradeIds: [],
      subjectIds: [],
      ...set,
    });
  addSet('高翔', second, { district: { id: districtId, organIds: [first, second, small] } });
  addSet('陈立新', first, { assigns: true });
  addSet('赵雪梅', first, { subjectIds: idsOf(subjects, '英语'), gradeIds: idsOf(grades, '七年级', '九年级') });
}
