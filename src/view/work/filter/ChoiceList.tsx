import { memo, useEffect } from 'react';
import { View } from 'react-native';
import type { Named } from '@/domain/account/user';
import { chosenIds, foldPlaceOf, type SharedChoice } from '@/store/slices/questionFilter';
import { dispatch } from '@/store/store';
import type { ReadState } from '@/ui/lists/ListState';
import { ListStateLine } from '@/ui/lists/ListStateLine';
import { ListItemItem } from '@/ui/rows/ListItemItem';
import { RowTitle } from '@/ui/rows/RowTitle';
import { FilterChip } from './FilterChip';
import type { FilterProps } from './filterProps';
import { filterStyles } from './filterStyles';

interface ChoiceListProps extends FilterProps {
  title: string;
  type: SharedChoice;
  /** None: they haven't come yet. */
  items?: Named[];
  /** The read that brings them. */
  query?: ReadState;
  /** Chips, so many to a row; none: one row each. */
  rowCount?: number;
  /** How many show while the list is folded. */
  foldedCount?: number;
  /** Stands in place of no items. */
  emptyText?: string;
  /** Shown as chosen while nothing is. */
  defaultId?: string;
  /** What is chosen stays so when the items lack it. */
  keepsUnlisted?: boolean;
}

type OptionProps = Named & Pick<ChoiceListProps, 'type' | 'actions' | 'rowCount'> & { isSelected: boolean };

/** Lists run to hundreds, and a tap draws only its own anew. */
const Option = memo(function Option({ id, type, actions, rowCount, ...look }: OptionProps) {
  const onPress = () => dispatch(actions.changeSelectIds({ type, selectId: id }));
  if (!rowCount) return <ListItemItem {...look} onPress={onPress} />;
  return <FilterChip {...look} rowCount={rowCount} onPress={onPress} />;
});

/** One list of a filter under its title. */
export function ChoiceList(props: ChoiceListProps) {
  const { filter, actions, title, type, items, rowCount, foldedCount = 6, defaultId, keepsUnlisted } = props;
  const chosen = chosenIds(filter, type);
  const isChosen = (id: string) => (chosen.length > 0 ? chosen.includes(id) : id === defaultId);

  useEffect(() => {
    if (keepsUnlisted || !items) return;
    const listedIds = items.map(({ id }) => id);
    if (chosen.some((id) => !listedIds.includes(id))) dispatch(actions.keepListedIds({ type, listedIds }));
  }, [actions, type, items, chosen, keepsUnlisted]);

  const place = foldPlaceOf(type);
  const fold = filter.foldTypes[place] as 0 | 1 | 2;
  const shown = (fold === 0 ? items?.slice(0, foldedCount) : items) ?? [];
  return (
    <View role="group" aria-label={title}>
      <RowTitle title={title} rightType={fold} onPress={() => dispatch(actions.changeFoldTypes([place, 1 - fold]))} />
      <View style={!!rowCount && filterStyles.grid}>
        {shown.map(({ id, name }) => (
          <Option
            key={id}
            id={id}
            name={name}
            type={type}
            actions={actions}
            rowCount={rowCount}
            isSelected={isChosen(id)}
          />
        ))}
      </View>
      {shown.length === 0 && <ListStateLine query={props.query} emptyText={props.emptyText} />}
    </View>
  );
}
