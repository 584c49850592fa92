import { useNavHeader } from '@/nav/useNavHeader';
import { ReportTabs } from '../ReportTabs';
import { GradeReport } from './GradeReport';
import { LearnClassReport } from './LearnClassReport';
import { StudentReport } from './StudentReport';

const tabs = [
  { title: '年级报告', report: <GradeReport /> },
  { title: '班级报告', report: <LearnClassReport /> },
  { title: '学生报告', report: <StudentReport /> },
];

/** Classes and students compared. Only the shown report is built, so each starts afresh. */
export default function LearnReport() {
  useNavHeader('学情报告');
  return <ReportTabs onlyCurrent data={tabs.map(({ title }) => title)} renderScene={(place) => tabs[place]!.report} />;
}
