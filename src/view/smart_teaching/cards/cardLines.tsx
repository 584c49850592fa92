/*
 * Supplies the lines from which the record cards are stacked. `Line` sets a label, a value and
 * trailing links in one row, and the time, chapter and result lines are built on it. The chapter
 * line, the result line and the stamps draw nothing when they have nothing to show, so a card can
 * place them without checking first. The pencil in the title is the one part that saves: it asks
 * for a name and sends it at once.
 */
import type { ReactNode } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { saveOpenCourse } from '@/api/research/records';
import { chapterOf, managersResult, type OpenCourse } from '@/domain/research/openCourse';
import { formatDate } from '@/domain/time/time';
import { modifyBook } from '@/popup/choosers/ModifyBook';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { TextButton } from '@/ui/buttons/TextButton';
import { CardTitle } from '@/ui/cards/Card';
import { colors } from '@/ui/colors';
import { arrow_right_blue, editName } from '@/ui/images';
import { qujiyiyue, xiaojiyiyue } from '@/ui/images/teaching';

interface OfRecord {
  item: OpenCourse;
}

/**
 * `children` follow the pencil, which is where `BookItem` puts its lock.
 */
export function TitleLine({ item, canRename, children }: OfRecord & { canRename?: boolean; children?: ReactNode }) {
  // Sends only the id and the new name; no other field of the record goes along.
  const rename = () => modifyBook({ name: item.name, submit: (name) => saveOpenCourse.send({ id: item.id, name }) });
  return (
    <View style={styles.line}>
      <CardTitle>{item.name}</CardTitle>
      {canRename && (
        <ButtonImage
          source={editName}
          accessibilityLabel="重命名"
          style={styles.pencil}
          containerStyle={styles.pencilTarget}
          onPress={rename}
        />
      )}
      {children}
    </View>
  );
}

interface LineProps {
  label: string;
  /**
   * Left undefined, it leaves the label standing alone.
   */
  value?: string | number;
  isResult?: boolean;
  /** Links that follow the value. */
  children?: ReactNode;
}

/**
 * The value is nested in the label's text, so both are cut as one line. That text may shrink,
 * which leaves room for the links beside it.
 */
export const Line = ({ label, value, isResult, children }: LineProps) => (
  <View style={styles.line}>
    <Text style={styles.text} numberOfLines={1}>
      {label}
      <Text style={isResult && styles.result}>{value}</Text>
    </Text>
    {children}
  </View>
);

interface LinkProps {
  title: string;
  hasArrow?: boolean;
  isDanger?: boolean;
  onPress: () => void;
}

/**
 * Without `isDanger` the colour is undefined, which leaves it to `TextButton`.
 */
export const Link = ({ title, hasArrow, isDanger, onPress }: LinkProps) => (
  <TextButton
    title={title}
    onPress={onPress}
    arrow={hasArrow ? arrow_right_blue : undefined}
    color={isDanger ? colors.danger : undefined}
    style={styles.link}
  />
);

export const TimeLine = ({ item }: OfRecord) => (
  <Line label="时间：" value={formatDate(item.createTime, 'yyyy.MM.dd HH:mm:ss')} />
);

/**
 * The chapter alone decides whether the line appears; one without a name still shows its label.
 */
export const ChapterLine = ({ item }: OfRecord) =>
  chapterOf(item) && <Line label="章节 ：" value={chapterOf(item)?.name} />;

/** Comments alone are no result. */
export const ManagersResultLine = ({ item }: OfRecord) =>
  !!managersResult(item) && <Line label="我的评分：" value={managersResult(item)} isResult />;

/** They lie under the lines that follow. */
export const ReadStamps = ({ bySchool, byDistrict }: { bySchool: boolean; byDistrict: boolean }) =>
  (bySchool || byDistrict) && (
    <View style={styles.stamps}>
      {bySchool && <Image source={xiaojiyiyue} accessibilityLabel="校级已阅" style={styles.stamp} />}
      {byDistrict && <Image source={qujiyiyue} accessibilityLabel="区级已阅" style={styles.stamp} />}
    </View>
  );

/**
 * Negative margins keep the touch targets large without stretching the row: the pencil's 32 less 6
 * above and 6 below takes up 20, the minimum height of a line.
 */
const styles = StyleSheet.create({
  line: { minHeight: 20, gap: 4, flexDirection: 'row', alignItems: 'center' },
  pencil: { width: 15, height: 15 },
  pencilTarget: { width: 32, height: 32, marginVertical: -6 },
  text: { flexShrink: 1, fontSize: 13, color: colors.secondary },
  result: { color: colors.danger },
  link: { marginVertical: -6, paddingHorizontal: 6 },
  stamps: { position: 'absolute', top: 12, right: 12, flexDirection: 'row', opacity: 0.7 },
  stamp: { width: 70, height: 70 },
});
