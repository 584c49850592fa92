import { Image, StyleSheet, Text, View } from 'react-native';
import { shownUpdateTime, type userHwDomain } from '@/domain/notebooks/notebook';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { icon_book } from '@/ui/images';
import { BookMenu } from '@/view/handwriting/menu/BookMenu';
import { cardStyles } from '@/view/work/cards/cardStyles';

interface NotebookItemProps {
  item: userHwDomain;
  hideMenu?: boolean;
  onPress: () => void;
}

export const NotebookItem = ({ item, hideMenu, onPress }: NotebookItemProps) => (
  <View role="group" aria-label={item.name} style={[cardStyles.card, styles.card]}>
    <TouchableWithoutFeedback onPress={onPress}>
      <View style={styles.body}>
        <Image source={icon_book} style={styles.icon} resizeMode="contain" />
        <View style={styles.texts}>
          <Text style={styles.name} numberOfLines={1}>
            {item.name}
          </Text>
          <Text style={styles.time}>时间：{shownUpdateTime(item.updateTime)}</Text>
        </View>
      </View>
    </TouchableWithoutFeedback>
    {!hideMenu && <BookMenu isNotebook item={item} />}
  </View>
);

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center' },
  body: { flex: 1, height: 80, flexDirection: 'row', alignItems: 'center', gap: 12 },
  icon: { width: 40, height: 44 },
  texts: { flex: 1, gap: 6 },
  name: { fontSize: 16, fontWeight: 'bold', color: colors.text },
  time: { fontSize: 13, color: colors.hint },
});
