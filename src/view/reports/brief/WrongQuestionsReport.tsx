/*
 * Lists the class cards and opens the brief of the pressed class, handing on only its id.
 */
import { navigate } from '@/nav/navigation';
import { ClassCards } from '@/view/class_new/ClassCards';

export const noClassesText = '可查看学生每周的错题简报，\n您还未创建班级。';

export default function WrongQuestionsReport() {
  return (
    <ClassCards emptyTitle={noClassesText} open={({ id }) => navigate('WrongQuestionsReportDetail', { classId: id })} />
  );
}
