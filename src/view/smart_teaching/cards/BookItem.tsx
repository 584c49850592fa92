/*
 * Draws one record that is not an open course as a stack of lines whose links depend on the viewer
 * and the place. `BookItem` works out once whether the record may be changed and hands the answer
 * to the title and page lines. The record's type then picks the course line: a preparation lists
 * the courses tied to it, while other kinds show the one course they observe. The links lead to
 * pop lists, forms or the list screen, and the card keeps no state of its own.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { useTeachingManagementPower } from '@/api/research/kbSets';
import { idsOf } from '@/domain/account/user';
import { ResearchRole } from '@/domain/research/management';
import {
  chapterOf,
  givenScore,
  isArchived,
  isMeeting,
  linkedCourses,
  RecordKind,
  Scope,
  type OpenCourse,
} from '@/domain/research/openCourse';
import { pageTexts } from '@/domain/research/pageTexts';
import { push } from '@/nav/navigation';
import { Card } from '@/ui/cards/Card';
import { colors } from '@/ui/colors';
import { archived_lock, score_line } from '@/ui/images/teaching';
import { createOwnOpenCourse } from '../forms/openers';
import { managePageNumbers } from '../pickers/PageNumberManager';
import { showPopList } from '../pickers/PopList';
import { BottomFuns } from './BottomFuns';
import { ChapterLine, Line, Link, ManagersResultLine, ReadStamps, TimeLine, TitleLine } from './cardLines';
import { TagView, type RecordCardProps } from './TagView';

/**
 * Both course lines open the list screen through here, with an array even for a single id.
 */
const showCourses = (ids: string[]) => push('SinglBookList', { type: RecordKind.course, ids });

function PagesLine({ item, canChange }: { item: OpenCourse; canChange: boolean }) {
  // An empty list leaves `texts[0]` undefined, so the label stands alone, still followed by the
  // links for changing.
  const texts = pageTexts(item);
  // Splitting needs at least two entries in `hwMps`. A missing list counts as 0, and a list of one
  // fails `1 > 1`, so neither gets the link.
  const canSplit = canChange && (item.hwMps?.length ?? 0) > 1;
  return (
    <Line label="页码：" value={texts[0]}>
      {texts.length > 1 && <Link title="更多" onPress={() => showPopList('查看页码', texts)} />}
      {canChange && <Link title="添加" onPress={() => managePageNumbers({ item, isAdd: true })} />}
      {canSplit && <Link title="拆分" onPress={() => managePageNumbers({ item, isAdd: false })} />}
    </Line>
  );
}

function PreparedCoursesLine({ item, isManagement, isFromDetail }: RecordCardProps) {
  const courses = linkedCourses(item);
  // True only on the teacher's own list. It gates both the link to a single course and the offer
  // to create one.
  const isOwnList = !isManagement && !isFromDetail;
  const show = () => showCourses(idsOf(courses));
  const create = () =>
    createOwnOpenCourse({ title: '创建公开课', chapterKnowledge: chapterOf(item), prepareCourse: item });
  // With one course, the link shows on the own list only. With several, a manager gets it too, and
  // just the detail view goes without.
  if (courses.length > 0)
    return (
      <Line label="公开课：" value={courses[0]?.name}>
        {courses.length === 1 && isOwnList && <Link title="查看" onPress={show} />}
        {courses.length > 1 && !isFromDetail && <Link title="更多" onPress={show} />}
      </Line>
    );
  // Outside the own list this yields `false`, which React draws as nothing.
  return (
    isOwnList && (
      <View style={styles.create}>
        <Link title="设置为公开课" hasArrow onPress={create} />
      </View>
    )
  );
}

function ObservedCourseLine({ item, isManagement }: RecordCardProps) {
  const course = item.openCourseRelaDomain;
  // An unlinked record keeps its line only when its scope is the district, with 暂无 in place of a
  // name.
  if (!course && item.isListenOutOc !== Scope.district) return null;
  // `||` lets an empty level fall through to the score. The check below is against null, so a 0
  // coming from `givenScore` would still be drawn.
  const result = item.ocLevel || givenScore(item, item.ocScore);
  return (
    <Line label="公开课：" value={course?.name ?? '暂无'}>
      {!isManagement && result != null && (
        <View style={styles.result}>
          <Text style={styles.score}>{result}</Text>
          <Image source={score_line} resizeMode="contain" style={styles.underline} />
        </View>
      )}
      {!isManagement && course && <Link title="查看" onPress={() => showCourses([course.id])} />}
    </Line>
  );
}

/** A manager sees only the stamp of her own level. */
function ManagersStamp({ item }: RecordCardProps) {
  // The role comes from a hook, which can't be called conditionally. As a component of its own,
  // this runs the hook only on managers' cards.
  const role = useTeachingManagementPower(Infinity);
  // Two roles count as school level. A role that is neither of these nor the district leaves both
  // flags false, and `ReadStamps` draws nothing.
  const isOfSchool = role === ResearchRole.administrator || role === ResearchRole.assigned;
  return (
    <ReadStamps
      bySchool={isOfSchool && item.isAdminRead === 0}
      byDistrict={role === ResearchRole.district && item.isLeadRead === 0}
    />
  );
}

/** The card of an observation, a preparation or a meeting. */
export function BookItem(props: RecordCardProps) {
  const { item, isManagement } = props;
  // An archived record loses renaming, adding and splitting together. The lock needs the opposite
  // archive state, so pencil and lock never share the title line.
  const canChange = !isManagement && !isArchived(item);
  return (
    <Card name={item.name}>
      {isManagement ? (
        <ManagersStamp item={item} />
      ) : (
        <ReadStamps bySchool={item.isAdminRead === 0} byDistrict={item.isLeadRead === 0} />
      )}
      <TitleLine item={item} canRename={canChange}>
        {!isManagement && isArchived(item) && (
          <Image source={archived_lock} accessibilityLabel="已存档" style={styles.lock} />
        )}
      </TitleLine>
      <TimeLine item={item} />
      <PagesLine item={item} canChange={canChange} />
      <ChapterLine item={item} />
      {item.type === RecordKind.preparation ? <PreparedCoursesLine {...props} /> : <ObservedCourseLine {...props} />}
      {isManagement && <ManagersResultLine item={item} />}
      <TagView item={item} isManagement={isManagement} />
      {!isManagement && !isMeeting(item.type) && <BottomFuns item={item} />}
    </Card>
  );
}

const styles = StyleSheet.create({
  lock: { width: 18, height: 18, marginLeft: 'auto' },
  create: { marginLeft: -6, alignItems: 'flex-start' },
  result: { marginVertical: -4, marginLeft: 6, alignItems: 'center' },
  score: { fontSize: 16, lineHeight: 18, fontWeight: 'bold', color: colors.danger },
  underline: { width: 24, height: 6 },
});
