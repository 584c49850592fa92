/*
 * Gathers type, numeral, number range, option count and score in a sheet and has batchSection
 * build a section from them. Each input is local state that add reads on confirming. Naming a
 * custom type opens a second sheet, whose answer comes back into the list of types. The finished
 * section goes to callBack by way of hideThen, and the caller decides where to put it.
 */
import { useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { numbTitles } from '@/config/constants';
import { batchSection, scoreRange, type CardSection } from '@/domain/cards/card';
import { cardTypes, hasLetters, isType, optionCountRange, QbType } from '@/domain/works/questionTypes';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { Toast } from '@/popup/Toast';
import { ChipGrid } from '@/ui/chips/ChipGrid';
import { colors } from '@/ui/colors';
import { Stepper } from '@/ui/inputs/Stepper';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { column } from '@/ui/layout/column';
import { inputName } from './PopInputName';
import { sheetStyles } from './sheetStyles';

export const addTopicModuleName = 'AddTopic';

/**
 * Controls given as children stand at the right end, since the title takes up the free width.
 */
const Step = ({ number, title, children }: { number: number; title: string; children?: ReactNode }) => (
  <View style={styles.step}>
    <Text style={styles.number}>{number}</Text>
    <Text style={styles.title}>{title}</Text>
    {children}
  </View>
);

/** 0 is shown as no number. */
const numberField = (label: string, value: number, set: (value: number) => void, onBlur: () => void) => (
  <StyledTextInput
    aria-label={label}
    keyboardType="number-pad"
    maxLength={3}
    value={value ? String(value) : ''}
    onChangeText={(text) => set(Number(text.replace(/\D/g, '')))}
    onBlur={onBlur}
    style={[sheetStyles.field, styles.field]}
  />
);

/** Makes a section of numbered questions. */
function AddTopic({ callBack, hide, hideThen }: { callBack: (section: CardSection) => void } & PopupProps) {
  // Kept as state because a custom name replaces the last entry.
  const [types, setTypes] = useState(cardTypes);
  // An index rather than the entry itself, so the choice survives when the entry is replaced by a
  // renamed one.
  const [typeIndex, setTypeIndex] = useState(0);
  const [numeral, setNumeral] = useState(numbTitles[0]!);
  const [showsAll, setShowsAll] = useState(false);
  // 0 means not filled in, and add refuses it, so no question can be numbered 0.
  const [start, setStart] = useState(0);
  // Leaving a field keeps the range in order. With 9 and 3, leaving the start sets it to 3, while
  // leaving the end sets it to 9. A start without an end stays as it is, and an end left empty
  // takes the start.
  const [end, setEnd] = useState(0);
  // Passed on for types without letters too, although its stepper is hidden for them.
  const [optionCount, setOptionCount] = useState(4);
  const [score, setScore] = useState(1);
  const type = types[typeIndex]!;
  // The extra last chip folds the list: it is no member of numbTitles, so a press on it toggles
  // showsAll instead of choosing a numeral. Folded, four numerals and '更多' fill one row of five. A
  // numeral chosen further on stays chosen when folded away.
  const numerals = showsAll ? [...numbTitles, '收起'] : [...numbTitles.slice(0, 4), '更多'];

  // The type is selected before its name is asked for, so giving up the naming still leaves it
  // chosen under its former name.
  function chooseType({ qbtypeId, name }: typeof type, index: number) {
    setTypeIndex(index);
    if (!isType(qbtypeId, QbType.other)) return;
    // Replaces the last entry, so QbType.other has to stand at the end of cardTypes. The length
    // stays the same, which keeps typeIndex valid.
    const submit = (given: string) => setTypes([...cardTypes.slice(0, -1), { qbtypeId, name: given }]);
    inputName({ title: '自定义名称', defaultValue: name, submit });
  }
  // The start is asked for first when both numbers are missing. The name joins numeral and type,
  // such as '一、单选题', the form that Card splits again for editing.
  function add() {
    if (!start || !end) return Toast.error(start ? '请输入结束题号' : '请输入开始题号');
    const name = `${numeral}、${type.name}`;
    hideThen(() => callBack(batchSection({ name, qbTypeId: Number(type.qbtypeId), start, end, optionCount, score })));
  }
  return (
    <SheetFrame title="批量加题" hide={hide} confirm={{ onPress: add }} style={styles.sheet}>
      <ScrollView contentContainerStyle={column.form} keyboardShouldPersistTaps="handled">
        <Step number={1} title="选择题型" />
        <ChipGrid items={types} isSelected={(item) => item === type} onPress={chooseType} rowCount={4} />
        <Step number={2} title="大题编号" />
        <ChipGrid
          items={numerals.map((name) => ({ name }))}
          isSelected={({ name }) => name === numeral}
          onPress={({ name }) => (numbTitles.includes(name) ? setNumeral(name) : setShowsAll(!showsAll))}
          rowCount={5}
        />
        <Step number={3} title="起止题号">
          {numberField('开始题号', start, setStart, () => setStart(Math.min(start, end || start)))}
          <Text>-</Text>
          {numberField('结束题号', end, setEnd, () => setEnd(Math.max(start, end)))}
        </Step>
        {hasLetters(type.qbtypeId) && (
          <Step number={4} title="选项数量">
            <Stepper
              enabled
              {...optionCountRange}
              label="选项数量"
              value={optionCount}
              onValueChange={setOptionCount}
            />
          </Step>
        )}
        <Step number={5} title="单题分值">
          <Stepper enabled {...scoreRange} label="单题分值" value={score} onValueChange={setScore} />
        </Step>
      </ScrollView>
    </SheetFrame>
  );
}

/**
 * Callers give only callBack; hide and hideThen come from the popup.
 */
export const addTopic = defineSheet(addTopicModuleName, AddTopic);

const styles = StyleSheet.create({
  sheet: { height: 560 },
  step: { height: 48, paddingHorizontal: 16, gap: 8, flexDirection: 'row', alignItems: 'center' },
  number: {
    width: 18,
    lineHeight: 18,
    borderRadius: 9,
    overflow: 'hidden',
    fontSize: 12,
    textAlign: 'center',
    color: colors.white,
    backgroundColor: colors.faint,
  },
  title: { flex: 1, fontSize: 15, fontWeight: 'bold', color: colors.text },
  field: { width: 64, height: 34, textAlign: 'center' },
});
