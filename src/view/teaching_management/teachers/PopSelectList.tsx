/*
 * Shows the teachers ticked so far in a sheet, where they can be unticked, ticked again or cleared
 * together. The changes stay in the sheet's own state and reach the caller only through submit, on
 * confirming or clearing. Merely hiding the sheet drops them.
 */
import { useState } from 'react';
import { ScrollView } from 'react-native';
import type { UserOcSum } from '@/domain/research/management';
import { ownerName } from '@/domain/research/openCourse';
import { isAmong, togglePicked } from '@/domain/toggled';
import { confirm } from '@/popup/confirm';
import { defineSheet, type PopupProps } from '@/popup/define';
import { EmptyComponent } from '@/ui/lists/EmptyComponent';
import { PickerFrame } from '@/view/smart_teaching/pickers/PickerFrame';
import { TickRow } from '@/view/smart_teaching/pickers/TickList';

export const popSelectListComponentName = 'PopSelectList';

interface PopSelectListProps extends PopupProps {
  hasChooseData: UserOcSum[];
  submit: (list: UserOcSum[]) => void;
}

/** The ticked teachers; one who is unticked stays in the list. */
function PopSelectList({ hasChooseData, submit, hide, hideThen }: PopSelectListProps) {
  // The rows come from hasChooseData and only the ticks from this state, so the list never
  // shrinks. With three teachers and one unticked, three rows remain and confirming submits two.
  const [ticked, setTicked] = useState(hasChooseData);
  async function clear() {
    // Clearing does not pass through ticked: after the question it closes the sheet and submits an
    // empty list directly. Declining leaves the sheet and its ticks as they were.
    if (await confirm({ title: '确定要清空当前\n所有老师吗？' })) hideThen(() => submit([]));
  }
  return (
    <PickerFrame
      title="已选"
      hide={hide}
      clear={() => void clear()}
      confirm={{ onPress: () => hideThen(() => submit(ticked)) }}
    >
      <ScrollView>
        {hasChooseData.length === 0 && <EmptyComponent title="暂无老师数据" />}
        {hasChooseData.map((tile) => (
          <TickRow
            key={tile.id}
            name={ownerName(tile)}
            checked={isAmong(ticked, tile)}
            onPress={() => setTicked(togglePicked(ticked, tile))}
          />
        ))}
      </ScrollView>
    </PickerFrame>
  );
}

export const showSelected = defineSheet(popSelectListComponentName, PopSelectList);
