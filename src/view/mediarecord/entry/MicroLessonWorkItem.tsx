import { StyleSheet, Text, View } from 'react-native';
import { WorkItemType } from '@/config/constants';
import { navigate } from '@/nav/navigation';
import { SmallButton } from '@/ui/buttons/SmallButton';
import { colors } from '@/ui/colors';
import { cardStyles } from '@/view/work/cards/cardStyles';
import type { NamedCardWork } from '@/view/work/cards/cardWork';
import { RecordBar } from './RecordBar';

/** A period or a work, to record a lesson on. */
export function MicroLessonWorkItem({ type, item, name, classId, teachingData }: NamedCardWork) {
  const isPeriod = type === WorkItemType.teaching;
  const work = {
    qbId: isPeriod ? (item.questionBankId ?? '') : item.id,
    isQbOrQbr: isPeriod ? 1 : 2,
    periodId: item.periodId,
    workItem: teachingData ?? item,
  };
  const byPage = () => navigate('MovieRecord', work);
  const byQuestion = () => navigate(item.isCreate === 0 ? 'SubjectListV2' : 'SubjectList', { ...work, name, classId });
  return (
    <View role="group" aria-label={name} style={cardStyles.card}>
      <Text style={styles.name} numberOfLines={1}>
        {name}
      </Text>
      <RecordBar play={() => navigate('VideoPlayListClassfy', { qbId: isPeriod ? item.periodId : item.id })}>
        <SmallButton title="按页录制" look="outlined" onPress={byPage} />
        <SmallButton title="按题录制" onPress={byQuestion} />
      </RecordBar>
    </View>
  );
}

const styles = StyleSheet.create({
  name: { height: 54, lineHeight: 54, fontSize: 16, fontWeight: '500', color: colors.text },
});
