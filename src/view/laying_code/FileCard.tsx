import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { formatDate } from '@/domain/time/time';
import { Card, cardStyles, CardTitle } from '@/ui/cards/Card';
import { colors } from '@/ui/colors';
import { Tag } from '@/ui/content/Tag';

interface FileCardProps {
  name?: string;
  tag?: string;
  /** Stands before the time. */
  note?: string;
  time?: number;
  /** The buttons. */
  children: ReactNode;
}

/** A work, a document or a laid file, with what can be done with it. */
export const FileCard = ({ name, tag, note, time, children }: FileCardProps) => (
  <Card name={name}>
    <View style={cardStyles.line}>
      <Tag text={tag} style={styles.tag} />
      <CardTitle>{name}</CardTitle>
    </View>
    <View style={[cardStyles.line, styles.foot]}>
      <Text style={cardStyles.note}>
        {[note, time && formatDate(time, 'yyyy.MM.dd HH:mm')].filter(Boolean).join('   ')}
      </Text>
      <View style={[cardStyles.line, cardStyles.end]}>{children}</View>
    </View>
  </Card>
);

/** Looks like the buttons, for a menu that takes the tap itself. */
export const CardTrigger = ({ title }: { title: string }) => <Text style={styles.trigger}>{title}</Text>;

const styles = StyleSheet.create({
  foot: { flexWrap: 'wrap' },
  tag: { flexShrink: 0 },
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
