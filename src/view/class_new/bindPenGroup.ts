import { useBindSmartPenToClassMutation } from '@/api/classes/classStudents';
import type { OrganClass } from '@/domain/classes/organClass';
import { penGroupLength } from '@/domain/pens/pen';
import { inputStudentNumb } from '@/popup/choosers/InputStudentNumb';
import { confirm } from '@/popup/confirm';

/** Gives the students of a class the pens of a group; `groupOrganId`: whose pens, when not of the school in use. */
export const bindPenGroup = ({ id: classId, name }: OrganClass, groupOrganId?: string) =>
  inputStudentNumb({
    title: '请输入8位组号',
    count: penGroupLength,
    async submit(groupNum) {
      if (await confirm({ title: `确定给${name}批量绑定智能笔？` }))
        useBindSmartPenToClassMutation.start({ groupNum, classId, groupOrganId });
    },
  });
