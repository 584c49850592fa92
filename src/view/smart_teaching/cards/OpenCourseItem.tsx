/*
 * Shows a course as one radio option, with the whole card as the target of the press. The choice
 * itself lives with the caller: a press is only reported, and the mark follows `isSelected`. The
 * creator also gets links inside the card that lead to `deleteRecord` and to the form for changing
 * the course.
 */
import { StyleSheet, View } from 'react-native';
import { ownerName, type OpenCourse } from '@/domain/research/openCourse';
import { useLoginUserInfo } from '@/store/loginState';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { Card } from '@/ui/cards/Card';
import { Tag } from '@/ui/content/Tag';
import { CheckMark } from '@/ui/rows/CheckMark';
import { deleteRecord } from '../deleteRecord';
import { updateOtherOpenCourse } from '../forms/openers';
import { Line, Link, TimeLine, TitleLine } from './cardLines';

interface OpenCourseItemProps {
  item: OpenCourse;
  /**
   * Feeds both the check mark and the accessibility state, so the two agree.
   */
  isSelected: boolean;
  onPress: () => void;
  /**
   * Travels through `deleteRecord` with the delete request, so it is not called if the user
   * declines the question.
   */
  onDeleted: () => void;
}

/** A colleague's course to choose; who entered it can change and delete it. */
export function OpenCourseItem({ item, isSelected, onPress, onDeleted }: OpenCourseItemProps) {
  // The right follows `createId`, not `userId`.
  const isCreator = useLoginUserInfo()?.id === item.createId;
  return (
    <TouchableWithoutFeedback onPress={onPress} accessibilityRole="radio" accessibilityState={{ checked: isSelected }}>
      <View>
        <Card name={item.name}>
          <View style={styles.head}>
            <Tag tone="green" text={ownerName(item)} />
            <View style={styles.rest}>
              <TitleLine item={item} />
            </View>
            <CheckMark isRadio checked={isSelected} />
          </View>
          <TimeLine item={item} />
          <Line label="地点：" value={item.place} />
          <Line label="年级：" value={item.gradeDomain?.name} />
          <Line label="学科：" value={item.subjectDomain?.name}>
            <View style={styles.rest} />
            {isCreator && <Link title="删除" isDanger onPress={() => void deleteRecord(item, onDeleted)} />}
            {isCreator && <Link title="修改" onPress={() => updateOtherOpenCourse({ item })} />}
          </Line>
        </Card>
      </View>
    </TouchableWithoutFeedback>
  );
}

/**
 * `rest` takes up free width in two places: around the title it pushes the check mark to the edge,
 * and as an empty view it pushes the links there.
 */
const styles = StyleSheet.create({ head: { gap: 8, flexDirection: 'row', alignItems: 'center' }, rest: { flex: 1 } });
