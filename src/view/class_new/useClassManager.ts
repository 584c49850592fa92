/*
 * Connects the sheets for classes and students with the requests that save their input. Each
 * opener takes the ids from its caller and closes over them, so the sheets deal with texts alone
 * and the ids are added when `submit` runs.
 */
import { ManagedClassHooks, useAddStudent2ClassMutation } from '@/api/classes/classStudents';
import { createClass } from './CreateClass';
import { openCreateStudent } from './CreateStudent';
import { openModifyStudent } from './ModifyStudent';
import { openShareClass } from './ShareClass';

interface StudentOfClass {
  classId: string;
  studentId: string;
  studentName?: string;
  studentNum?: string | number;
}

/**
 * Built once for the module, so `useClassManager` returns the same object on each render and it
 * can stand in dependency lists without causing reruns.
 */
const classManager = {
  createClass: () => createClass(),
  shareClass: (organClassId: string) => openShareClass({ organClassId }),
  createStudent: ({ classId }: { classId: string }) =>
    openCreateStudent({
      submit: (name, studentNum, mobile) => useAddStudent2ClassMutation.send({ classId, name, studentNum, mobile }),
    }),
  modifyStudentInfo: ({ classId, studentId, studentName, studentNum: stuNumb }: StudentOfClass) =>
    openModifyStudent({
      name: studentName,
      stuNumb,
      submit: (name, studentNum) =>
        ManagedClassHooks.useUpdateStudentMutation.send({ classId, id: studentId, name, studentNum }),
    }),
};

/** The sheets with which classes and their students are made and changed, wherever they are shown. */
export const useClassManager = () => classManager;
