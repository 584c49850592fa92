/*
 * Offers the user's own preparations in a sheet where one press on a row makes the choice, without
 * a confirm button. The button for a new one opens a form and does not itself report a choice.
 */
import type { Named } from '@/domain/account/user';
import { RecordKind } from '@/domain/research/openCourse';
import { defineSheet, type PopupProps } from '@/popup/define';
import { PagedList } from '@/ui/lists/PagedList';
import { ListItemItem } from '@/ui/rows/ListItemItem';
import { createPrepareCourse } from '../forms/openers';
import { PickerFrame } from './PickerFrame';
import { useOwnRecords } from './useOwnRecords';

export const popPrepareListComponentName = 'PopPrepareList';

interface PopPrepareListProps extends PopupProps {
  /** The one chosen so far. */
  courseInfo?: Named;
  /**
   * Gets the listed row itself, handed over through `hideThen` and not straight from the press.
   */
  onChanged: (preparation: Named) => void;
}

/** One of the user's preparations. */
function PopPrepareList({ courseInfo, onChanged, hide, hideThen }: PopPrepareListProps) {
  const preparations = useOwnRecords(RecordKind.preparation);
  // Rows are matched by id, so `courseInfo` may be a different object from the listed one. Without
  // it no row is marked.
  return (
    <PickerFrame title="选择备课" hide={hide} create={() => createPrepareCourse({ title: '创建备课' })}>
      <PagedList
        query={preparations}
        renderItem={({ item }) => (
          <ListItemItem
            name={item.name}
            isSelected={item.id === courseInfo?.id}
            onPress={() => hideThen(() => onChanged(item))}
          />
        )}
      />
    </PickerFrame>
  );
}

export const choosePreparation = defineSheet(popPrepareListComponentName, PopPrepareList);
