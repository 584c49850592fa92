/*
 * Walks through the score items one by one, with the criteria, a field and chips for the score of
 * the current item. All edits gather in one list and `index` only selects what is shown, so going
 * back and forth loses nothing. The confirm button steps on until the last item, where it closes
 * the sheet and submits the whole list.
 */
import { useState } from 'react';
import { Keyboard, ScrollView, StyleSheet, Text, View } from 'react-native';
import { textOf, withItems, type EditedItem } from '@/domain/research/appraisal';
import { defineSheet } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { OptionChips } from '../forms/OptionChips';
import { RichText } from './RichText';
import { ScoreField, scoreStyles } from './ScoreField';
import type { ScoringProps } from './ScoringTable';
import { Section } from './Section';

export const scoringTableByOneComponentName = 'ScoringTableByOne';

/** One score item at a time. Only the criteria scroll, so that the field stays above the keyboard. */
function ScoringTableByOne({ data, submit, hide, hideThen }: ScoringProps) {
  const [items, setItems] = useState(data);
  const [index, setIndex] = useState(0);
  // Needs a list with at least one item, which the opener checks beforehand. The buttons keep
  // `index` from 0 to the last place: the one for going back is disabled at 0, and the other stops
  // stepping on the last item.
  const item = items[index]!;
  const isLast = index === items.length - 1;
  // The score from an earlier save, shown beside the position for comparison; it doesn't follow
  // the edits, and a 0 isn't shown.
  const saved = item.userScoreItemDomain?.score;
  const change = (changed: EditedItem) => setItems(withItems(items, [changed]));
  // The keyboard is put away since a chip replaces typing. The chosen number goes into the same
  // `ocScore` as typed text, so the field shows it as well.
  function choose(ocScore: number) {
    Keyboard.dismiss();
    change({ ...item, ocScore });
  }
  const position = (
    <View style={styles.row}>
      {!!saved && <Text style={scoreStyles.score}>{saved}</Text>}
      <Text style={styles.note}>本项共{item.score}分</Text>
      <Text style={styles.note}>
        {index + 1}/{items.length}
      </Text>
    </View>
  );
  // Keys with the item's id make the criteria start at the top and the chips start afresh for each
  // item. An emptied score is passed to the chips as undefined, because `Number('')` is 0 and
  // would mark an option of 0.
  return (
    <SheetFrame
      title="评价表"
      hide={hide}
      beside={{ title: '上一个', enabled: index > 0, onPress: () => setIndex(index - 1) }}
      confirm={{
        title: isLast ? '确定' : '下一个',
        // With three items, places 0 and 1 move on and place 2 submits. Items without a score
        // don't hold the user back.
        onPress: () => (isLast ? hideThen(() => submit(items)) : setIndex(index + 1)),
      }}
      isUnsaved={items !== data}
      style={styles.panel}
    >
      <View style={styles.body}>
        <Section title={item.name} end={position} />
        <ScrollView key={item.id} style={styles.criteria}>
          <RichText content={textOf(item)} style={styles.criteriaText} />
        </ScrollView>
        <View style={styles.entry}>
          <View style={styles.row}>
            <Text style={scoreStyles.score}>请打分</Text>
            <ScoreField item={item} placeholder="请输入分数" onChange={change} style={styles.rest} />
          </View>
          <OptionChips
            key={item.id}
            options={item.scoreOptions ?? []}
            chosen={item.ocScore === '' ? undefined : Number(item.ocScore)}
            onPress={choose}
          />
        </View>
      </View>
    </SheetFrame>
  );
}

export const scoreOneByOne = defineSheet(scoringTableByOneComponentName, ScoringTableByOne);

const styles = StyleSheet.create({
  panel: { height: '80%' },
  body: { ...column.form, flex: 1 },
  row: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  note: { fontSize: 14, color: colors.secondary },
  criteria: { flexGrow: 0, maxHeight: '50%', marginHorizontal: 18, borderRadius: 8, backgroundColor: colors.page },
  criteriaText: { padding: 12 },
  entry: { paddingHorizontal: 18, paddingTop: 12, gap: 8 },
  rest: { flex: 1 },
});
