/*
 * Draws an open course with its place, chapter, linked preparation, linked courses and scores. The
 * view flags narrow what can be done: managers and the `isAll` view get no renaming and no foot
 * functions, and the detail view gives them only on a matching id. Renaming is matched against
 * `createId` and the foot functions against `userId`, so in the detail view a person may have one
 * without the other.
 */
import { figure } from '@/domain/reports/figure';
import { givenScore, linkedCourses, RecordKind } from '@/domain/research/openCourse';
import { push } from '@/nav/navigation';
import { useLoginUserInfo } from '@/store/loginState';
import { Card } from '@/ui/cards/Card';
import { showPopList } from '../pickers/PopList';
import { BottomFuns } from './BottomFuns';
import { ChapterLine, Line, Link, ManagersResultLine, ReadStamps, TimeLine, TitleLine } from './cardLines';
import { TagView, type RecordCardProps } from './TagView';

/** The card of an open course. */
export function BookItemOpenCourse(props: RecordCardProps) {
  const { item, isManagement, isAll, isFromDetail } = props;
  const viewerId = useLoginUserInfo()?.id;
  /** Whether the card is open to the one who has this id in the record. */
  const isFor = (userId?: string) => !isManagement && !isAll && (!isFromDetail || userId === viewerId);
  // On an open course this field holds the preparation. On an observation the same field holds the
  // observed course.
  const preparation = item.openCourseRelaDomain;
  // The line below tests for undefined, so an average of 0 is still shown.
  const average = givenScore(item, item.avgScore);
  const linked = linkedCourses(item).map(({ name }) => name);
  return (
    <Card name={item.name}>
      <ReadStamps bySchool={item.isAdminRead === 0} byDistrict={item.isLeadRead === 0} />
      <TitleLine item={item} canRename={isFor(item.createId)} />
      <TimeLine item={item} />
      <Line label="地点：" value={item.place} />
      <Line label="节次：" value={item.dateNum} />
      <ChapterLine item={item} />
      {preparation && (
        <Line label="备课 ：" value={preparation.name}>
          {!isManagement && !isAll && !isFromDetail && (
            <Link
              title="查看"
              onPress={() => push('SinglBookList', { type: RecordKind.preparation, ids: [preparation.id] })}
            />
          )}
        </Line>
      )}
      {linked.length > 0 && (
        <Line label="公开课：" value={linked[0]}>
          <Link title="更多" onPress={() => showPopList('查看公开课', linked)} />
        </Line>
      )}
      {isManagement && <ManagersResultLine item={item} />}
      {average !== undefined && !isAll && !isFromDetail && (
        <Line label="平均得分 ：" value={figure(average)} isResult />
      )}
      <TagView {...props} />
      {isFor(item.userId) && <BottomFuns item={item} />}
    </Card>
  );
}
