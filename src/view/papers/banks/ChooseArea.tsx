/*
 * Lets the user pick an area from a tree on wheels. The positions are the only state; `areaWheels`
 * derives the names on the wheels and the chosen area from them and the tree, so the two cannot
 * disagree. A turn goes through `afterTurn`, which works out the next positions. While there are
 * no wheels, the state of the query stands in their place.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useQueryAreaTree } from '@/api/shell/lookups';
import type { Named } from '@/domain/account/user';
import { afterTurn, areaWheels, type WheelPositions } from '@/domain/papers/areas';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SaveBar } from '@/popup/sheets/SaveBar';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { WheelViewV } from '@/ui/inputs/WheelViewV';
import { column } from '@/ui/layout/column';
import { ListState } from '@/ui/lists/ListState';

export const chooseAreaComponentName = 'ChooseArea';

/** Province, city and district on three wheels. */
export default function ChooseArea({ onSubmit, hide, hideThen }: { onSubmit: (area?: Named) => void } & PopupProps) {
  // One index for each wheel, province first. Each opening starts at the first entries, as no
  // earlier choice is passed in.
  const [positions, setPositions] = useState<WheelPositions>([0, 0, 0]);
  const tree = useQueryAreaTree();
  // Without data the tree counts as empty. The save button is there all the same, so `onSubmit`
  // must accept an undefined area.
  const { wheels, area } = areaWheels(tree.data ?? [], positions);
  return (
    <SheetFrame
      hide={hide}
      header={<SaveBar name="选择地区" cancel={hide} save={() => hideThen(() => onSubmit(area))} />}
    >
      {wheels.length === 0 ? (
        <View style={styles.state}>
          <ListState query={tree} style={styles.picture} />
        </View>
      ) : (
        <View style={styles.wheels}>
          {wheels.map((names, wheel) => (
            <WheelViewV
              key={wheel}
              data={names}
              selectedIndex={positions[wheel]}
              onValueChange={(_, position) => setPositions((now) => afterTurn(now, wheel, position))}
              style={styles.wheel}
            />
          ))}
        </View>
      )}
    </SheetFrame>
  );
}

/**
 * Callers open the sheet with `onSubmit` alone, as in `chooseArea({ onSubmit })`.
 */
export const chooseArea = defineSheet(chooseAreaComponentName, ChooseArea);

const styles = StyleSheet.create({
  wheels: { ...column.form, height: 235, paddingHorizontal: 12, flexDirection: 'row' },
  state: { minHeight: 235, justifyContent: 'center' },
  picture: { paddingTop: 0 },
  wheel: { width: '33.3%', height: 235 },
});
