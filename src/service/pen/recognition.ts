import { fetchManagedClasses } from '@/api/classes/classes';
import { fetchClassMembers } from '@/api/classes/classMembers';
import { usePicTextKDByBase64Mutation } from '@/api/pens/recognition';
import { studentWithNumber, writtenNumber } from '@/domain/pens/writtenNumber';
import { doOcrSuccess, startCorrecting } from '@/pen/penService';
import { isTeacher } from '@/platform/appType';
import { files } from '@/platform/files/files';
import { getLoginStatus } from '@/store/loginState';
import { penLogin } from './penLogin';

async function ownStudents() {
  const classes = await fetchManagedClasses();
  return { classes, members: await fetchClassMembers(classes.map(({ id }) => id)) };
}

async function markStudentIn(imagePath: string) {
  // A child may write on such a page too, but marks nobody.
  if (!isTeacher()) return;
  const login = penLogin();
  const students = ownStudents();
  const base64 = await files.readBase64(imagePath);
  const [text, { classes, members }] = await Promise.all([usePicTextKDByBase64Mutation.send({ base64 }), students]);
  const number = writtenNumber(text ?? '', login.lastClassNum);
  if (!number || login !== penLogin()) return;
  login.lastClassNum = number.classNum;
  const grade = getLoginStatus().user?.gradeDomains?.at(-1);
  const student = studentWithNumber(number, members, classes, grade?.id);
  if (student) startCorrecting(student.studentId);
}

/** A teacher who marks on paper writes a student's number first: what follows belongs to that student's answers. */
export async function recognise(imagePath: string, ocrKey: string) {
  try {
    await markStudentIn(imagePath);
  } catch {
    // The user was told why; the student stays as it was.
  } finally {
    // The module holds back the next number until this one is done.
    doOcrSuccess(ocrKey);
  }
}
