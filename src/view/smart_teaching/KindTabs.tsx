import type { ReactNode } from 'react';
import type { OcTypeOrgan } from '@/domain/research/openCourse';
import { useRoom } from '@/ui/layout/room';
import { TabView } from '@/ui/layout/TabView';

interface KindTabsProps {
  kinds: OcTypeOrgan[];
  page: (kind: OcTypeOrgan) => ReactNode;
  onIndexChanged?: (index: number) => void;
  initialPage?: number;
  onlyCurrent?: boolean;
}

const tabsOfPhone = 4;
const roomyTab = 160;

/** A tab for each kind of record; a tablet has room for more of them before the bar scrolls. */
export function KindTabs({ kinds, page, ...tabs }: KindTabsProps) {
  const room = Math.max(tabsOfPhone, Math.floor(useRoom().width / roomyTab));
  return (
    <TabView
      {...tabs}
      data={kinds.map(({ name }) => name)}
      flexCount={Math.min(kinds.length, room)}
      needSetWidth
      renderScene={(index) => page(kinds[index]!)}
    />
  );
}
