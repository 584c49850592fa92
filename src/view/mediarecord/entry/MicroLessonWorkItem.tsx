/*
 * Shows a period or a work as a card from which lessons are recorded by page or by question, or
 * played. Both ways of recording pass on the same `work` parameters, so the difference between the
 * two kinds is settled once, before any navigation.
 */
import { StyleSheet } from 'react-native';
import { WorkItemType } from '@/config/constants';
import { navigate } from '@/nav/navigation';
import { SmallButton } from '@/ui/buttons/SmallButton';
import { Card, cardStyles, CardTitle } from '@/ui/cards/Card';
import type { NamedCardWork } from '@/view/work/cards/cardWork';
import { RecordBar } from './RecordBar';

/** A period or a work, to record a lesson on. */
export function MicroLessonWorkItem({ type, item, name, classId, teachingData }: NamedCardWork) {
  const isPeriod = type === WorkItemType.teaching;
  // A period goes by its question bank with `isQbOrQbr` 1, or by '' if it has no bank; a work goes
  // by its own id with 2.
  const work = {
    qbId: isPeriod ? (item.questionBankId ?? '') : item.id,
    isQbOrQbr: isPeriod ? 1 : 2,
    periodId: item.periodId,
    workItem: teachingData ?? item,
  };
  const byPage = () => navigate('MovieRecord', work);
  // Just `isCreate` 0 leads to `SubjectListV2`; a missing value leads to `SubjectList`.
  const byQuestion = () => navigate(item.isCreate === 0 ? 'SubjectListV2' : 'SubjectList', { ...work, name, classId });
  return (
    <Card name={name} style={cardStyles.tight}>
      <CardTitle style={styles.name}>{name}</CardTitle>
      <RecordBar play={() => navigate('VideoPlayListClassfy', { qbId: isPeriod ? item.periodId : item.id })}>
        <SmallButton title="按页录制" look="outlined" onPress={byPage} />
        <SmallButton title="按题录制" onPress={byQuestion} />
      </RecordBar>
    </Card>
  );
}

const styles = StyleSheet.create({
  name: { minHeight: 54, lineHeight: 54 },
});
