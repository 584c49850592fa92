/*
 * Draws one work for a teacher, with actions to publish it, see its report and see the pen
 * strokes. An action is shown only if the work allows it and the app's menus contain its name. The
 * keys from `workKeys` go to each of the three, together with the class of the surrounding list,
 * so that what opens stays within that class.
 */
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import type { WorkItemType } from '@/config/constants';
import { publishedClasses, publishState, workKeys, type Work } from '@/domain/works/work';
import { navigate } from '@/nav/navigation';
import { Toast } from '@/popup/Toast';
import { useStuAppMenus } from '@/service/appMenus';
import { publishToClasses } from '@/service/publishing/publishToClasses';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { work_fun_images } from '@/ui/images';
import { cardStyles } from './cardStyles';
import { previewWork } from './previewWork';
import { WorkFunRow } from './WorkFunRow';

interface WorkListItemProps {
  type: WorkItemType;
  item: Work;
  name: string;
  /** The class that the list around it shows; absent for all classes. */
  classId?: string;
  style?: StyleProp<ViewStyle>;
}

/** What is not handed in is neither published nor reported on. */
const withoutReport = 3;

/** The teacher's card of one work. */
export function WorkListItem({ type, item, name, classId, style }: WorkListItemProps) {
  const { containName } = useStuAppMenus();
  const isPublish = publishState(item);
  const params = { name, ...workKeys(item, type), classId };

  function showStrokes() {
    // Only an `isMask` of exactly 1 is turned away; a work without the field opens the strokes.
    if (item.isMask === 1) Toast.error('作业未铺智能码，没有师生笔迹');
    else navigate('TeaPenStrokes', { ...params, isPublish });
  }
  // The title is taken from the work, not from the `name` shown on the card. With `??` a stored
  // false or 0 for `isExtendTemplate` is kept, and the question bank is asked only when the work
  // has no value.
  const publish = () =>
    void publishToClasses({
      ...workKeys(item, type),
      title: item.name ?? item.periodDomain?.name,
      classId,
      isExtendTemplate: item.isExtendTemplate ?? item.userQuestionBankDomain?.isExtendTemplate,
    });
  // For a `makeType` of 3 only 师生笔迹 can remain. The names are also the keys for `containName`, so
  // they have to match the menus.
  const funs = [
    { name: '发布班级', icon: work_fun_images[0], isOffered: item.makeType !== withoutReport, onPress: publish },
    {
      name: '答题报告',
      icon: work_fun_images[1],
      isOffered: item.makeType !== withoutReport,
      onPress: () => navigate('ClassReport', params),
    },
    { name: '师生笔迹', icon: work_fun_images[2], isOffered: true, onPress: showStrokes },
  ].filter((fun) => fun.isOffered && containName(fun.name));

  // The whole card opens the preview, unlike the student's, where only the title does. No title is
  // passed, so `previewWork` uses `item.name`.
  return (
    <TouchableWithoutFeedback onPress={() => previewWork(item, type)}>
      <View style={[cardStyles.card, style]}>
        {isPublish === 0 && <Text style={styles.classes}>当前作业 {publishedClasses(item).join(' ')}</Text>}
        <Text style={styles.name} numberOfLines={1}>
          {name}
        </Text>
        {!!item.qbName && <Text style={cardStyles.bank}>{item.qbName}</Text>}
        <WorkFunRow funs={funs} />
      </View>
    </TouchableWithoutFeedback>
  );
}

const styles = StyleSheet.create({
  classes: { marginTop: 12, fontSize: 14, lineHeight: 20, color: colors.primary },
  name: { marginVertical: 12, fontSize: 16, fontWeight: 'bold', color: colors.text },
});
