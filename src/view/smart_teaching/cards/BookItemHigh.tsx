/*
 * Draws a record for reading: there is no renaming, no changing of pages and no read stamp. Page
 * groups and course names are first reduced to lists of strings, so that `FirstOf` can show one
 * and leave the others to a pop list. The foot adds the owner, grade and subject, the share tags
 * and the praise count. `TagView` gets `isFromHigh`, which goes along to the work and file lists
 * its chips open.
 */
import { StyleSheet, Text, View } from 'react-native';
import { gradeAndSubject, linkedCourses, ownerName, RecordKind, type OpenCourse } from '@/domain/research/openCourse';
import { byNotebook, pageNumbers } from '@/domain/research/pageTexts';
import { Card } from '@/ui/cards/Card';
import { colors } from '@/ui/colors';
import { Tag } from '@/ui/content/Tag';
import { openRecordPages } from '../pages/openRecordPages';
import { showPopList } from '../pickers/PopList';
import { ChapterLine, Line, Link, TimeLine, TitleLine } from './cardLines';
import { TagView } from './TagView';

/** The first of some texts, and a way to the others. */
const FirstOf = ({ label, title, texts }: { label: string; title: string; texts: string[] }) => (
  <Line label={label} value={texts[0]}>
    {texts.length > 1 && <Link title="更多" onPress={() => showPopList(title, texts)} />}
  </Line>
);

/** The card of a quality record. */
export function BookItemHigh({ item }: { item: OpenCourse }) {
  // Gates both the line of courses and the handwriting link.
  const isPreparation = item.type === RecordKind.preparation;
  // Returning `[]` makes `flatMap` drop a course without a name: 'A', undefined, 'B' becomes ['A',
  // 'B']. If no course has a name, the list is empty and its line is left out.
  const courses = linkedCourses(item).flatMap(({ name }) => name || []);
  // One text for each notebook group. The `?? ''` keeps a group without a name from printing
  // "undefined" before its page numbers.
  const pages = byNotebook(item.hwMps).map((group) => `${group.name ?? ''}${pageNumbers(group, ' / ')}`);
  return (
    <Card name={item.name}>
      <TitleLine item={item} />
      <TimeLine item={item} />
      <FirstOf label="页码：" title="查看页码" texts={pages} />
      <ChapterLine item={item} />
      {item.organDomain && <Line label="学校 ：" value={item.organDomain.name} />}
      {isPreparation && courses.length > 0 && <FirstOf label="公开课：" title="查看公开课" texts={courses} />}
      <View style={styles.row}>
        <View style={styles.rest}>
          <TagView item={item} isFromHigh />
        </View>
        {isPreparation && <Link title="笔迹" hasArrow onPress={() => openRecordPages(item, true)} />}
      </View>
      <View style={styles.row}>
        <Tag tone="green" text={ownerName(item)} />
        <Tag tone="green" text={gradeAndSubject(item)} style={styles.whole} />
        {item.isShareAdmin === 0 && <Tag tone="red" text="校本" style={styles.whole} />}
        {item.isShareLead === 0 && <Tag tone="red" text="区本" style={styles.whole} />}
        <Text style={styles.praise}>点赞数:{item.praiseCount ?? 0}</Text>
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  row: { gap: 6, flexDirection: 'row', alignItems: 'center' },
  rest: { flex: 1 },
  // A long name gives way to them.
  whole: { flexShrink: 0 },
  praise: { flexShrink: 0, marginLeft: 'auto', fontSize: 13, color: colors.secondary },
});
