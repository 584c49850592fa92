/*
 * Edits the area and year by which papers are filtered. The sheet works on its own copies, and the
 * caller hears nothing until the confirm button hides it and hands over both values in one object.
 * The area comes from a second sheet, `chooseArea`, whose answer goes into the local state.
 */
import { useState } from 'react';
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native';
import { yearList } from '@/config/constants';
import type { Named } from '@/domain/account/user';
import { defineSheet, type PopupProps } from '@/popup/define';
import { ChipSection } from '@/popup/rows/ChipSection';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { TextButton } from '@/ui/buttons/TextButton';
import { colors } from '@/ui/colors';
import { clear_icon, location } from '@/ui/images';
import { column } from '@/ui/layout/column';
import { chooseArea } from './ChooseArea';

export const choosePaperConditionComponentName = 'ChoosePaperCondition';

/**
 * An absent field sets no limit. `PaperList` keeps this object as its state and takes each
 * submitted one as a full replacement.
 */
export interface PaperCondition {
  qbYear?: string;
  area?: Named;
}

interface ChoosePaperConditionProps extends PaperCondition, PopupProps {
  onSubmit: (condition: PaperCondition) => void;
}

/**
 * The label gets the suffix while the id stays as the request needs it: an id of 2023 shows as
 * 2023年.
 */
const years = yearList.map(({ id }) => ({ id, name: `${id}年` }));

/**
 * `given` gathers the values at opening under one name, which leaves `area` and `qbYear` free for
 * the edited copies.
 */
export default function ChoosePaperCondition({ onSubmit, hide, hideThen, ...given }: ChoosePaperConditionProps) {
  // The given values are only starting points: dismissing the sheet leaves the caller's condition
  // as it was.
  const [area, setArea] = useState(given.area);
  // Pressing the selected year clears it: with 2023 chosen, another press on 2023 gives undefined,
  // and a press on 2022 gives 2022.
  const [qbYear, setYear] = useState(given.qbYear);
  return (
    <SheetFrame
      title="筛选试卷"
      header={null}
      hide={hide}
      confirm={{ onPress: () => hideThen(() => onSubmit({ qbYear, area })) }}
    >
      <ScrollView contentContainerStyle={column.form}>
        <View style={styles.row}>
          <Text style={styles.title}>种类</Text>
          <TextButton title={area?.name || '选择地区'} onPress={() => chooseArea({ onSubmit: setArea })} />
          {area ? (
            <ButtonImage
              source={clear_icon}
              accessibilityLabel="清除地区"
              onPress={() => setArea(undefined)}
              style={styles.icon}
            />
          ) : (
            <Image source={location} resizeMode="contain" style={styles.icon} />
          )}
        </View>
        <ChipSection
          title="年份"
          items={years}
          isSelected={({ id }) => id === qbYear}
          onPress={({ id }) => setYear(id === qbYear ? undefined : id)}
        />
      </ScrollView>
    </SheetFrame>
  );
}

export const choosePaperCondition = defineSheet(choosePaperConditionComponentName, ChoosePaperCondition);

const styles = StyleSheet.create({
  row: { height: 56, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', gap: 6 },
  title: { flex: 1, fontSize: 16, fontWeight: 'bold', color: colors.text },
  icon: { width: 20, height: 20 },
});
