import type { Named } from '@/domain/account/user';
import { ChipSection } from '@/popup/rows/ChipSection';
import type { ReadState } from '@/ui/lists/ListState';

const looks = {
  grade: { title: '选择年级', rowCount: 3 },
  term: { title: '选择学期', rowCount: 2 },
  subject: { title: '选择学科', rowCount: 4 },
  edition: { title: '选择版本', rowCount: 3 },
};

export interface TextbookSectionProps {
  kind: keyof typeof looks;
  items: Named[];
  /** The read that brings them, where nothing stands in for it. */
  query?: ReadState;
  chosenId?: string;
  onPress: (id: string) => void;
}

/** One of the choices that name a textbook. */
export const TextbookSection = ({ kind, chosenId, onPress, ...list }: TextbookSectionProps) => (
  <ChipSection {...looks[kind]} {...list} isSelected={({ id }) => id === chosenId} onPress={({ id }) => onPress(id)} />
);
