/*
 * Shows the report on one work in three tabs, where the store's `index` tells each page whether it
 * is the one shown.
 */
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { changeIndex } from '@/store/slices/report';
import { dispatch, useSelector } from '@/store/store';
import { ReportTabs } from '../ReportTabs';
import { useOpensOnClass } from '../useReportClass';
import { ReportWithScore } from './ReportWithScore';
import { ReportWithStudent } from './ReportWithStudent';
import { ReportWithTopic } from './ReportWithTopic';

/**
 * Titles and pages are matched by their place here, and the same place is what `changeIndex`
 * stores.
 */
const tabs = [
  { title: '按人查看', Page: ReportWithStudent },
  { title: '按题查看', Page: ReportWithTopic },
  { title: '分数段表', Page: ReportWithScore },
];

/** How a class did on one work. */
export default function ClassReport() {
  const work = useParams('ClassReport');
  // Until this is true the tabs have no content, so no page mounts and asks for data.
  const isOpen = useOpensOnClass(work.classId);
  const index = useSelector(({ report }) => report.index);
  useNavHeader('答题报告');
  return (
    <ReportTabs
      data={tabs.map(({ title }) => title)}
      onIndexChanged={(shown) => dispatch(changeIndex(shown))}
      renderScene={(place) => {
        const { Page } = tabs[place]!;
        return isOpen && <Page work={work} isShown={place === index} />;
      }}
    />
  );
}
