import type { ReactNode } from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { formatDate } from '@/domain/time/time';
import { colors } from '@/ui/colors';
import { cardStyles } from '@/view/work/cards/cardStyles';

interface FileCardProps {
  name?: string;
  tag?: string;
  /** Stands before the time. */
  note?: string;
  time?: number;
  /** The buttons. */
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** A work, a document or a laid file, with what can be done with it. */
export const FileCard = ({ name, tag, note, time, children, style }: FileCardProps) => (
  <View role="group" aria-label={name} style={[cardStyles.card, styles.card, style]}>
    <View style={styles.row}>
      {!!tag && <Text style={styles.tag}>{tag}</Text>}
      <Text style={styles.name} numberOfLines={1}>
        {name}
      </Text>
    </View>
    <View style={[styles.row, styles.foot]}>
      <Text style={styles.note}>
        {[note, time && formatDate(time, 'yyyy.MM.dd HH:mm')].filter(Boolean).join('   ')}
      </Text>
      <View style={[styles.row, styles.buttons]}>{children}</View>
    </View>
  </View>
);

/** Looks like the buttons, for a menu that takes the tap itself. */
export const CardTrigger = ({ title }: { title: string }) => <Text style={styles.trigger}>{title}</Text>;

const styles = StyleSheet.create({
  card: { paddingVertical: 14, gap: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  foot: { flexWrap: 'wrap' },
  tag: {
    paddingHorizontal: 6,
    borderRadius: 4,
    backgroundColor: colors.tint,
    fontSize: 12,
    lineHeight: 20,
    color: colors.primary,
  },
  name: { flex: 1, fontSize: 16, fontWeight: 'bold', color: colors.text },
  note: { fontSize: 13, color: colors.hint },
  buttons: { marginLeft: 'auto' },
  trigger: {
    width: 60,
    borderRadius: 15,
    overflow: 'hidden',
    backgroundColor: colors.tint,
    fontSize: 13,
    lineHeight: 30,
    color: colors.primary,
    textAlign: 'center',
  },
});
