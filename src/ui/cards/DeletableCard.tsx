import type { ReactNode } from 'react';
import { SwipeRow } from '@/ui/rows/SwipeRow';

interface DeletableCardProps {
  /** None: this one can't be swiped. */
  onDelete?: () => void;
  /** How far it opens. */
  width?: number;
  children: ReactNode;
}

export const DeletableCard = ({ onDelete, width, children }: DeletableCardProps) =>
  onDelete ? (
    <SwipeRow width={width} onPress={onDelete}>
      {children}
    </SwipeRow>
  ) : (
    children
  );
