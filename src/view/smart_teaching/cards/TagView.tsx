/*
 * Draws the row of chips on a card and one optional element at its right end. `chipsOf` and
 * `rowEndOf` decide what appears, and the code here turns their answers into colours, an unread
 * dot and a target for the press. A press on a chip goes to `open`, which picks the screen from
 * the chip's `value`. The view flags in the props matter twice: they shape the row and are passed
 * on to the opened screens.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { gradeAndSubject, ownerName, Scope, type OpenCourse } from '@/domain/research/openCourse';
import { ChipKind, chipsOf, rowEndOf, type FunItem, type RecordView, type RowEnd } from '@/domain/research/tags';
import { navigate } from '@/nav/navigation';
import { useLoginUserInfo } from '@/store/loginState';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { Tag } from '@/ui/content/Tag';
import { openRecordPages } from '../pages/openRecordPages';
import { Link } from './cardLines';

export interface RecordCardProps extends RecordView {
  item: OpenCourse;
}

function open(funItem: FunItem, { item, isManagement, isAll, isFromDetail, ...view }: RecordCardProps) {
  // `isFromHigh` arrives inside `view`, which leaves the name free for the combined flag. A
  // manager's view counts as one even when the flag itself is unset.
  const isFromHigh = isManagement || view.isFromHigh;
  // Appraisal is matched first, so its number plays no part in the comparison that follows. That
  // comparison relies on the order of `ChipKind`: values up to and including `handout` open the
  // work list, larger ones the file list. A new kind must be numbered on the proper side.
  if (funItem.value === ChipKind.appraisal) navigate('ViewCommentManager', { item });
  else if (funItem.value <= ChipKind.handout) navigate('WorkRelatedList', { item, funItem, isFromHigh });
  else navigate('ATtachFileList', { item, funItem, isFromHigh, isAll, isFromDetail });
}

function Chip({ chip, hasDot, onPress }: { chip: FunItem; hasDot: boolean; onPress: () => void }) {
  // `noValue` wins over `noColor`: a chip with both is faint, and its press is disabled. Only the
  // primary colour carries over to the border.
  const color = chip.noValue ? colors.faint : chip.noColor ? colors.text : colors.primary;
  return (
    <TouchableWithoutFeedback disabled={chip.noValue} onPress={onPress}>
      <View style={[styles.chip, { borderColor: color === colors.primary ? color : colors.placeholder }]}>
        <Text style={[styles.name, { color }]}>{chip.name}</Text>
        {hasDot && <View style={styles.dot} role="img" aria-label="未读" />}
      </View>
    </TouchableWithoutFeedback>
  );
}

/**
 * Typed by `RowEnd`, so a new kind of row end won't compile until it has a renderer here.
 */
const ends: Record<RowEnd, (props: RecordCardProps) => ReactNode> = {
  笔迹: ({ item }) => <Link title="笔迹" hasArrow onPress={() => openRecordPages(item, true)} />,
  // Passes on the flag of the view, where the entry above passes a fixed `true`.
  查看笔迹: ({ item, isFromHigh }) => (
    <Link title="查看笔迹" hasArrow onPress={() => openRecordPages(item, isFromHigh)} />
  ),
  // The appraisal chip opens the same screen without `isFromOpen`.
  查看评价: ({ item }) => (
    <Link title="查看评价" hasArrow onPress={() => navigate('ViewCommentManager', { item, isFromOpen: true })} />
  ),
  lecturer: ({ item }) => (
    <>
      <Tag tone="green" text={gradeAndSubject(item)} style={styles.whole} />
      <Tag tone="red" text={ownerName(item)} />
    </>
  ),
  // A scope that is neither school nor district draws no tag.
  scope: ({ item: { isListenOutOc: scope } }) => (
    <>
      {scope === Scope.school && <Tag tone="green" text="本校" />}
      {scope === Scope.district && <Tag tone="red" text="本区" />}
    </>
  ),
};

/** The chips of a card, and at their right what its place calls for. */
export function TagView(props: RecordCardProps) {
  const { item } = props;
  // The viewer's id takes part in the choice, so two people can see different ends on the same
  // record. With no end, the right-hand container is left out too.
  const end = rowEndOf(item, props, useLoginUserInfo()?.id);
  return (
    <View style={styles.row}>
      {chipsOf(item, props).map((chip) => (
        <Chip
          key={chip.value}
          chip={chip}
          hasDot={chip.value === ChipKind.appraisal && item.isReadAdminLead === 1}
          onPress={() => open(chip, props)}
        />
      ))}
      {end && <View style={[styles.row, styles.end]}>{ends[end](props)}</View>}
    </View>
  );
}

/**
 * `end` is applied after `row`, so its gap of 6 replaces the 10.
 */
const styles = StyleSheet.create({
  row: { gap: 10, flexDirection: 'row', alignItems: 'center' },
  end: { flexShrink: 1, marginLeft: 'auto', gap: 6 },
  whole: { flexShrink: 0 },
  chip: {
    width: 56,
    flexShrink: 1,
    height: 26,
    borderRadius: 13,
    borderWidth: 1,
    backgroundColor: colors.white,
    alignItems: 'center',
    justifyContent: 'center',
  },
  name: { fontSize: 13 },
  dot: {
    position: 'absolute',
    top: -2,
    right: 0,
    width: 8,
    height: 8,
    borderRadius: 4,
    backgroundColor: colors.danger,
  },
});
