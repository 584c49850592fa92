/*
 * Lays a seeded work in lecturing mode directly on the stores, without a running school, and
 * compares the sheets that repeat a group's stem with the questions that belong to it.
 */
import { ContentMode } from '@/domain/laying/settings';
import { layFile, plainLaying } from '../../rules/laying/laidFiles';
import { rowsOf } from '../../rules/questions/rows';
import { seed } from '../../seed/seed';
import { workId } from '../../seed/works/workId';
import { StoredFiles } from '../../stores/storedFiles';
import { Strokes } from '../../stores/strokes';

test('a lecture page has the stem of its own question, also where no heading ends the group, as in a made paper', () => {
  const files = new StoredFiles();
  const db = seed(new Strokes(), files);
  const work = db.works.get(workId('一元二次方程巩固练习'));
  // Without these rows no heading closes the group, so headId alone tells where it ends.
  db.questions.removeOf(work.id, ({ isTitle }) => isTitle === 0);
  const questions = rowsOf(db, work.id).filter(({ isTitle }) => isTitle === 1);
  const stem = db.questions.find(questions.find(({ headId }) => headId)!.headId)!;
  // Drops the opening tag and takes the next 17 characters, from 3 to 19.
  const opening = db.topics.get(stem.topicId).content.slice('<p>'.length, 20);

  const { sheets } = layFile({ db, files }, work, { ...plainLaying, contentMode: ContentMode.lecturing });
  const withStem = sheets.map(({ texts }) => texts.some(({ text }) => text.startsWith(opening)));
  expect(withStem).toEqual(questions.map(({ headId }) => headId === stem.id));
  // Both true and false must occur, or the comparison would prove nothing.
  expect(new Set(withStem).size).toBe(2);
});
