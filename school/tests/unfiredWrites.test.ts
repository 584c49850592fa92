/** @jest-environment node */
import { LinkKind, RecordKind } from '@/domain/research/openCourse';
import { classId } from '../seed/classes';
import { organIds } from '../seed/organs';
import { teacherId } from '../seed/teachers';
import { forbidden, seededSchool } from './cycleFixture';

/** Writes that the app can make, though none of its screens does. */

const { teacher } = seededSchool();

it('links several files to a record, all or none', async () => {
  const device = await teacher();
  const filter = { type: RecordKind.preparation, userId: teacherId('王芳') };
  const records = await device.get<{ id: string }[]>('/qbms/openCourseRest/queryOpenCourseDetailV3s', filter);
  // Serves both as the fields of the form and as the filter of `names`, so only attachments of
  // this one record are listed.
  const link = { openCourseId: records.at(-1)!.id, type: LinkKind.attachment };
  function add(files: Record<string, string>) {
    const form = new FormData();
    for (const [name, content] of Object.entries(files)) {
      form.append('file', new File([content], name));
      // The fields are repeated after each file: two files send `openCourseId` and `type` twice.
      for (const [field, value] of Object.entries(link)) form.append(field, String(value));
    }
    return device.post('/qbms/ocSfRest/addOcSfs', form);
  }
  const names = async () =>
    (await device.get<{ name: string }[]>('/qbms/ocSfRest/queryOcSfDetails', link)).map(({ name }) => name).sort();

  // The sound file comes first and the empty one second. If files were linked one by one, 'a.txt'
  // would already be in the list that is read next.
  expect(await add({ 'a.txt': '甲', 'b.txt': '' })).toMatchObject({ errMsg: '文件内容为空' });
  expect(await names()).toEqual([]);
  await add({ 'a.txt': '甲', 'b.txt': '乙' });
  // The same record takes both files once neither is empty, so the refusal was due to the content
  // and not to the link.
  expect(await names()).toEqual(['a.txt', 'b.txt']);
});

it('lets only a teacher of the class give it its weekly papers', async () => {
  const give = async (name: '王芳' | '黄建国') =>
    (await teacher(name)).post('/qbms/userWeeklyQbrRest/teacherForceClassUserWeeklyQbr', {
      classId: classId(organIds.first, 35),
    });
  // Both teachers send the same class, so only the caller can make the difference.
  expect(await give('黄建国')).toMatchObject({ errCode: forbidden });
  expect(await give('王芳')).toMatchObject({ status: 0 });
});
