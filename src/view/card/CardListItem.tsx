/*
 * Shows a card with its subject, name and times in a list, and offers two ways into the Card page.
 * A press on the panel pushes a preview, while the button opens the card for editing as the start
 * of a new one.
 */
import { StyleSheet, Text, View } from 'react-native';
import { formatDate } from '@/domain/time/time';
import type { Work } from '@/domain/works/work';
import { navigate, push } from '@/nav/navigation';
import { SmallButton } from '@/ui/buttons/SmallButton';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { Card, CardTitle } from '@/ui/cards/Card';
import { colors } from '@/ui/colors';
import { Tag } from '@/ui/content/Tag';

/**
 * A missing time, and 0 as well, gives an empty text instead of a date in 1970.
 */
const timeText = (time?: number | string) => (time ? formatDate(time, 'yyyyMMdd  HH:mm') : '');

/**
 * The button is laid over the panel as its sibling, not its child, so pressing it does not open
 * the preview too. It passes isExtendTemplate on, because Card needs a 0 there when publishing.
 */
export function CardListItem({ item }: { item: Work }) {
  const { id, name, subjectDomain, isExtendTemplate } = item;
  return (
    <View role="group" aria-label={name}>
      <TouchableWithoutFeedback onPress={() => push('Card', { previewData: { id, name }, isPreview: true })}>
        <Card style={styles.panel}>
          <View style={styles.head}>
            <Tag isOutlined text={subjectDomain?.name} style={styles.subject} />
            <CardTitle>{name}</CardTitle>
          </View>
          <Text style={styles.time}>发布时间：{timeText(item.startTime)}</Text>
          <Text style={styles.time}>截止时间：{timeText(item.finishTime)}</Text>
        </Card>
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
  panel: { height: 110, gap: 0 },
  head: { flex: 1, gap: 8, flexDirection: 'row', alignItems: 'flex-start' },
  subject: { flexShrink: 0 },
  time: { fontSize: 12, lineHeight: 20, color: colors.hint },
  use: { position: 'absolute', right: 14, bottom: 14 },
});
