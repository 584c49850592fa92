import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { volumeLine, type QbListItem } from '@/domain/papers/questionBank';
import { SmallButton } from '@/ui/buttons/SmallButton';
import { colors } from '@/ui/colors';
import { getSubjectPlaceholderImage } from '@/ui/images';
import { WebImage } from '@/ui/pictures/WebImage';

interface BankCardProps {
  item: QbListItem;
  cover?: ReactNode;
  line: string;
  buttonTitle?: string;
  buttonEnabled?: boolean;
  onPress: () => void;
}

export const BankCard = ({ item, cover, line, buttonTitle = '选题', buttonEnabled = true, onPress }: BankCardProps) => (
  <View role="group" aria-label={item.name} style={styles.card}>
    {cover}
    <View style={styles.texts}>
      <Text numberOfLines={1} style={styles.name}>
        {item.name}
      </Text>
      <View style={styles.foot}>
        <Text style={styles.line}>{line}</Text>
        <SmallButton title={buttonTitle} enabled={buttonEnabled} onPress={onPress} />
      </View>
    </View>
  </View>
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
  card: { minHeight: 95, padding: 14, borderRadius: 10, flexDirection: 'row', gap: 12, backgroundColor: colors.white },
  cover: { width: 64, height: 91 },
  texts: { flex: 1, justifyContent: 'space-between' },
  name: { fontSize: 16, fontWeight: 'bold', color: colors.text },
  foot: { flexDirection: 'row', alignItems: 'center' },
  line: { flex: 1, fontSize: 13, color: colors.hint },
});
