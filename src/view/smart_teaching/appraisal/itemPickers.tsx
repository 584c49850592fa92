/*
 * Offers an item's possible scores or levels as chips and reports a choice as a changed copy of
 * the item.
 */
import { optionsOf, scoreOf, type EditedItem } from '@/domain/research/appraisal';
import { ChipRow } from '@/ui/chips/ChipRow';

interface PickerProps {
  data: EditedItem;
  onChange: (item: EditedItem) => void;
}

/**
 * Everything is compared as text, so a chosen 8 marks the chip '8'. Ids come from the place, so
 * options with equal names keep distinct ids.
 */
const Options = (props: {
  options: (string | number)[];
  chosen?: string | number;
  onPress: (name: string) => void;
}) => (
  <ChipRow
    look="pill"
    items={props.options.map((option, place) => ({ id: String(place), name: String(option) }))}
    isSelected={({ name }) => name === String(props.chosen)}
    onPress={({ name }) => props.onPress(name)}
    style={{ marginHorizontal: -15 }}
  />
);

/**
 * Chips report text, so `+name` turns '8' back into the number 8; a level stays text.
 */
export const ScrollScoreNumber = ({ data, onChange }: PickerProps) => (
  <Options options={optionsOf(data)} chosen={scoreOf(data)} onPress={(name) => onChange({ ...data, ocScore: +name })} />
);

export const ScrollLevelNumber = ({ data, onChange }: PickerProps) => (
  <Options
    options={data.scoreOptionStrs ?? []}
    chosen={data.content}
    onPress={(content) => onChange({ ...data, content })}
  />
);
