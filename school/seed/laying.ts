/*
 * Lays files for the teachers' works, makes a notebook package out of one of them and adds two
 * observation forms. The order matters, because the package is built on a file that the loop over
 * the works has just laid.
 */
import { idOf } from '../records/database';
import { addPackage } from '../rules/laying/copyPackages';
import { layFormText } from '../rules/laying/forms';
import { layFile, type FileStores } from '../rules/laying/laidFiles';
import { hasPages } from '../rules/pages/workPages';
import { organIds } from './organs';
import { teacherId } from './teachers';
import { past } from './times';
import { workId } from './works/workId';

const observation = 12;
const room = (lines: number) => `<p>${'_'.repeat(64)}</p>`.repeat(lines);
const html = `<p>授课教师：__________ 班级：__________ 日期：__________</p><p>教学过程</p>${room(14)}<p>评价与建议</p>${room(6)}`;

function seedForms(stores: FileStores) {
  const add = (name: string, uploader: string, daysAgo: number) =>
    stores.db.formDocuments.add({
      id: idOf(`form ${name}`),
      name,
      organId: organIds.first,
      hwType: observation,
      ocUseCount: 1,
      uploaderId: teacherId(uploader),
      source: { html },
      createTime: past(daysAgo, 10),
    });
  add('青年教师听课表', '陈立新', 30);
  layFormText(stores, add('课堂观察表', '王芳', 12), html);
}

/** The files of what teachers have laid, a smart notebook, and the forms of 第一中学. */
export function seedLaying(stores: FileStores) {
  const { db } = stores;
  // The laid file takes the work's own creation time in place of the one it was laid with, so
  // seeded dates agree.
  for (const work of db.works.where((each) => !!each.ownerId && each.makeType === 1 && hasPages(db, each)))
    layFile(stores, work).time = work.createTime;
  // Relies on the loop above having laid this test; without a file for it there would be nothing
  // to copy.
  const test = db.laidFiles.of(workId('九年级数学阶段检测'))[0]!;
  addPackage(stores, test, { copies: 45, hwId: 'notebook-0001' }, test.time);
  seedForms(stores);
}
