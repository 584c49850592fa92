/*
 * Shows names in a sheet and reports the place of the pressed one, not the row itself. Callers
 * must therefore look the place up in the same order in which they passed `data`. The other two
 * openers reuse this list, one for plain reading and one for schools.
 */
import { FlatList } from 'react-native';
import { defineSheet, type PopupProps } from '@/popup/define';
import { ListItemItem } from '@/ui/rows/ListItemItem';
import { chooseSchoolComponentName } from '@/view/pen/administration/ChooseSchool';
import { PickerFrame } from './PickerFrame';

export const popListComponentName = 'PopList';

interface PopListProps extends PopupProps {
  title?: string;
  data: ({ name: string } | string)[];
  /** The place of the one chosen so far. */
  index?: number;
  /** Gets the place, once the sheet has closed; none: the list is only shown. */
  onIndexChanged?: (index: number) => void;
  /** Offers "清空", which gives the place -1. */
  isClearable?: boolean;
}

function PopList({ title, data, index: chosen, onIndexChanged, isClearable, hide, hideThen }: PopListProps) {
  // Makes a handler rather than running it. Without `onIndexChanged` the result is undefined,
  // which leaves the rows without a press and also drops "清空", even if `isClearable` is set.
  const pick = (index: number) => onIndexChanged && (() => hideThen(() => onIndexChanged(index)));
  return (
    <PickerFrame title={title} height={400} hide={hide} clear={isClearable ? pick(-1) : undefined}>
      <FlatList
        data={data.map((row) => (typeof row === 'string' ? row : row.name))}
        renderItem={({ item, index }) => (
          <ListItemItem name={item} isSelected={index === chosen} onPress={pick(index)} />
        )}
      />
    </PickerFrame>
  );
}

export const pickFromList = defineSheet(popListComponentName, PopList);

/**
 * Passes no `onIndexChanged`, so nothing can be picked; without `texts` the list is empty.
 */
export const showPopList = (title: string, texts: string[] = []) => pickFromList({ title, data: texts });

/**
 * The props are spread last, so a caller can replace the title or turn off clearing.
 */
export const chooseSchoolOfDistrict = defineSheet(chooseSchoolComponentName, (props: PopListProps) => (
  <PopList title="学校列表" isClearable {...props} />
));
