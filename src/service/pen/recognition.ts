import { fetchManagedClasses } from '@/api/classes/classes';
import { fetchClassMembers } from '@/api/classes/classMembers';
import { untilReplied } from '@/api/core/askAgain';
import { longestRecognition, usePicTextKDByBase64Mutation } from '@/api/pens/recognition';
import { studentWithNumber, writtenNumber } from '@/domain/pens/writtenNumber';
import { delay } from '@/domain/time/time';
import { chooseClassId, doOcrSuccess, getClassId, startCorrecting, stopCorrecting } from '@/pen/penService';
import { isTeacher } from '@/platform/appType';
import { files } from '@/platform/files/files';
import { Toast } from '@/popup/Toast';
import { getLoginStatus } from '@/store/loginState';
import { penLogin, type PenLogin } from './penLogin';

async function ownStudents() {
  const classes = await fetchManagedClasses({ hideErrorToast: true });
  return { classes, members: await fetchClassMembers(classes.map(({ id }) => id)) };
}

/** What is written there, and who may be meant; absent when that can't be told in time. */
async function read(imagePath: string) {
  const recognised = async () => usePicTextKDByBase64Mutation.send({ base64: await files.readBase64(imagePath) });
  const answers = Promise.all([recognised(), untilReplied(ownStudents, longestRecognition)]);
  return Promise.race([answers.catch(() => undefined), delay(longestRecognition).then(() => undefined)]);
}

function studentIn(answers: NonNullable<Awaited<ReturnType<typeof read>>>, login: PenLogin) {
  const [text, { classes, members }] = answers;
  const number = writtenNumber(text ?? '', login.lastClassNum);
  if (!number) return undefined;
  login.lastClassNum = number.classNum;
  return studentWithNumber(number, members, classes, getLoginStatus().user?.gradeDomains?.at(-1)?.id);
}

async function markStudentIn(imagePath: string) {
  // A child may write on such a page too, but marks nobody.
  if (!isTeacher()) return;
  const login = penLogin();
  const answers = await read(imagePath);
  const chosenClass = await getClassId();
  if (login !== penLogin()) return;
  const student = answers && studentIn(answers, login);
  if (student) {
    // A number of another class takes the place of the chosen one.
    if (chosenClass && chosenClass !== student.classId) chooseClassId(student.classId);
    startCorrecting(student.studentId);
  } else {
    // The student before would get the marks of the next one in the pile.
    stopCorrecting();
    Toast.error('学号未识别，请重写');
  }
}

/** A teacher who marks on paper writes a student's number first: what follows belongs to that student's answers. */
export const recognise = (imagePath: string, ocrKey: string) =>
  // The module holds back the next number until this one is done.
  markStudentIn(imagePath).finally(() => doOcrSuccess(ocrKey));
