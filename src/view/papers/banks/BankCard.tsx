/*
 * Draws the card that the lists of banks share: an optional cover, the name, a line of text and a
 * small button. `BankCard` leaves cover and line to its caller. `BookRenderItem` derives both from
 * the item and passes its other props straight through.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { volumeLine, type QbListItem } from '@/domain/papers/questionBank';
import { SmallButton } from '@/ui/buttons/SmallButton';
import { Card, CardTitle } from '@/ui/cards/Card';
import { colors } from '@/ui/colors';
import { getSubjectPlaceholderImage } from '@/ui/images';
import { WebImage } from '@/ui/pictures/WebImage';

interface BankCardProps {
  item: QbListItem;
  cover?: ReactNode;
  line: string;
  buttonTitle?: string;
  buttonEnabled?: boolean;
  /**
   * Runs from the small button only; the card around it is given no press handler.
   */
  onPress: () => void;
}

/**
 * The defaults apply when a prop is undefined, so `BookRenderItem` can spread its props without
 * filling them in: `UserTeachingList` gets an enabled 选题, while `TotalTeaching` sets title and
 * state itself.
 */
export const BankCard = ({ item, cover, line, buttonTitle = '选题', buttonEnabled = true, onPress }: BankCardProps) => (
  <Card name={item.name} style={styles.card}>
    {cover}
    <View style={styles.texts}>
      <CardTitle>{item.name}</CardTitle>
      <View style={styles.foot}>
        <Text style={styles.line}>{line}</Text>
        <SmallButton title={buttonTitle} enabled={buttonEnabled} onPress={onPress} />
      </View>
    </View>
  </Card>
);

/** A teaching aid's card, with its cover. */
export const BookRenderItem = (props: Omit<BankCardProps, 'cover' | 'line'>) => (
  <BankCard
    {...props}
    line={volumeLine(props.item)}
    cover={
      <WebImage
        uri={props.item.questionBankPicUrl}
        placeholder={getSubjectPlaceholderImage(props.item.subjectId)}
        style={styles.cover}
      />
    }
  />
);

const styles = StyleSheet.create({
  card: { minHeight: 95, flexDirection: 'row' },
  cover: { width: 64, height: 91 },
  texts: { flex: 1, justifyContent: 'space-between' },
  foot: { flexDirection: 'row', alignItems: 'center' },
  line: { flex: 1, fontSize: 13, color: colors.hint },
});
