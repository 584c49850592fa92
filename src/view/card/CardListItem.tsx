import { StyleSheet, Text, View } from 'react-native';
import { formatDate } from '@/domain/time/time';
import type { Work } from '@/domain/works/work';
import { navigate, push } from '@/nav/navigation';
import { SmallButton } from '@/ui/buttons/SmallButton';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';

const timeText = (time?: number) => (time ? formatDate(time, 'yyyyMMdd  HH:mm') : '');

export function CardListItem({ item }: { item: Work }) {
  const { id, name, subjectDomain, isExtendTemplate } = item;
  return (
    <View role="group" aria-label={name}>
      <TouchableWithoutFeedback onPress={() => push('Card', { previewData: { id, name }, isPreview: true })}>
        <View style={styles.panel}>
          <View style={styles.head}>
            {!!subjectDomain && <Text style={styles.subject}>{subjectDomain.name}</Text>}
            <Text numberOfLines={1} style={styles.name}>
              {name}
            </Text>
          </View>
          <Text style={styles.time}>发布时间：{timeText(item.startTime)}</Text>
          <Text style={styles.time}>截止时间：{timeText(item.finishTime)}</Text>
        </View>
      </TouchableWithoutFeedback>
      <SmallButton
        title="使用模板"
        onPress={() => navigate('Card', { previewData: { id, name }, isExtendTemplate })}
        containStyle={styles.use}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { height: 110, padding: 14, borderRadius: 10, backgroundColor: colors.white },
  head: { flex: 1, gap: 8, flexDirection: 'row', alignItems: 'flex-start' },
  subject: {
    paddingHorizontal: 4,
    lineHeight: 20,
    borderWidth: 1,
    borderRadius: 4,
    fontSize: 12,
    borderColor: colors.primary,
    color: colors.primary,
  },
  name: { flex: 1, fontSize: 16, lineHeight: 22, fontWeight: 'bold', color: colors.text },
  time: { fontSize: 12, lineHeight: 20, color: colors.hint },
  use: { position: 'absolute', right: 14, bottom: 14 },
});
