import type { ReactNode } from 'react';
import { useQueryEvalSections } from '@/api/evaluation/evalReports';
import { TabView } from '@/ui/layout/TabView';
import { ListState } from '@/ui/lists/ListState';

/** A tab for each of the school's evaluation sections; only the current one is drawn, and so only it reads. */
export function SectionTabs({ children }: { children: (evalId: string) => ReactNode }) {
  const sections = useQueryEvalSections();
  if (sections.list.length === 0) return <ListState query={sections} empty={null} />;
  return (
    <TabView
      data={sections.list.map(({ name }) => name)}
      tabbarRightWidth={40}
      onlyCurrent
      renderScene={(index) => children(sections.list[index]!.id)}
    />
  );
}
