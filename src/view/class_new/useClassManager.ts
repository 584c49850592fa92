import { ManagedClassHooks, useAddStudent2ClassMutation } from '@/api/classes/classStudents';
import { openSheet } from '@/popup/open';
import { CreateClass, createClassComponentName } from './CreateClass';
import { CreateStudent, createStudentComponentName } from './CreateStudent';
import { ModifyStudent, modifyStudentComponentName } from './ModifyStudent';
import { ShareClass, shareClassComponentName } from './ShareClass';

interface StudentOfClass {
  classId: string;
  studentId: string;
  studentName?: string;
  studentNum?: string | number;
}

const classManager = {
  createClass: () => openSheet(createClassComponentName, CreateClass, {}),
  shareClass: (organClassId: string) => openSheet(shareClassComponentName, ShareClass, { organClassId }),
  createStudent: ({ classId }: { classId: string }) =>
    openSheet(createStudentComponentName, CreateStudent, {
      submit: (name, studentNum, mobile) => useAddStudent2ClassMutation.start({ classId, name, studentNum, mobile }),
    }),
  modifyStudentInfo: ({ classId, studentId, studentName, studentNum: stuNumb }: StudentOfClass) =>
    openSheet(modifyStudentComponentName, ModifyStudent, {
      name: studentName,
      stuNumb,
      submit: (name, studentNum) =>
        ManagedClassHooks.useUpdateStudentMutation.start({ classId, id: studentId, name, studentNum }),
    }),
};

/** The sheets with which classes and their students are made and changed, wherever they are shown. */
export const useClassManager = () => classManager;
