import type { ImageSourcePropType } from 'react-native';
import type { WorkItemType } from '@/config/constants';
import type { MaskDomain } from '@/domain/laying/files';
import type { TeachingAid, Work } from '@/domain/works/work';
import { useStuAppMenus } from '@/service/appMenus';

/** A work as it stands on a card. */
export interface CardWork {
  type: WorkItemType;
  item: Work;
  /** The class that the list around it shows; absent for all classes. */
  classId?: string;
  /** The teaching aid that a period belongs to. */
  teachingData?: TeachingAid['questionBankDomain'];
}

export type NamedCardWork = CardWork & { name: string };
export type MenuWork = CardWork & { laidFiles: MaskDomain[] };

/** A button of a card or an entry of its menu. It may run after the menu has closed, so it uses no hook. */
export interface WorkAction<Card = CardWork> {
  name: string;
  icon?: ImageSourcePropType;
  /** Absent: always. */
  isOffered?: (card: Card) => boolean;
  run: (card: Card) => unknown;
}

/** Those of a table that are offered for this work, and that the school has switched on. */
export function useOffered<Card>(actions: WorkAction<Card>[], card: Card) {
  const { containName } = useStuAppMenus();
  return actions
    .filter(({ name, isOffered }) => containName(name) && (isOffered?.(card) ?? true))
    .map(({ name, icon, run }) => ({ name, icon, onPress: () => void run(card) }));
}
