/*
 * Shows a notebook as a card with its name and the time of its last update. The pressable part and
 * the menu are siblings in the card, so touching the dots does not also run `onPress`. What a
 * press does is left to the list that draws the card.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { shownUpdateTime, type userHwDomain } from '@/domain/notebooks/notebook';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { Card, cardStyles, CardTitle } from '@/ui/cards/Card';
import { icon_book } from '@/ui/images';
import { BookMenu } from '@/view/handwriting/menu/BookMenu';

interface NotebookItemProps {
  item: userHwDomain;
  /**
   * Leaves out `BookMenu`, and with it moving, renaming, deleting and clearing from this card.
   */
  hideMenu?: boolean;
  onPress: () => void;
}

export const NotebookItem = ({ item, hideMenu, onPress }: NotebookItemProps) => (
  <Card name={item.name} style={[cardStyles.line, cardStyles.tight]}>
    <TouchableWithoutFeedback onPress={onPress}>
      <View style={styles.body}>
        <Image source={icon_book} style={styles.icon} resizeMode="contain" />
        <View style={cardStyles.texts}>
          <CardTitle>{item.name}</CardTitle>
          <Text style={cardStyles.note}>时间：{shownUpdateTime(item.updateTime)}</Text>
        </View>
      </View>
    </TouchableWithoutFeedback>
    {!hideMenu && <BookMenu isNotebook item={item} />}
  </Card>
);

const styles = StyleSheet.create({
  body: { flex: 1, height: 80, flexDirection: 'row', alignItems: 'center', gap: 12 },
  icon: { width: 40, height: 44 },
});
