import { View } from 'react-native';
import { MenuLine } from '@/ui/buttons/MenuLine';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { useOffered, type WorkAction } from './cardWork';

interface MenuEntriesProps<Card> {
  entries: WorkAction<Card>[];
  card: Card;
  close: () => void;
}

export const MenuEntries = <Card,>({ entries, card, close }: MenuEntriesProps<Card>) =>
  useOffered(entries, card).map(({ name, onPress }) => (
    <TouchableWithoutFeedback
      key={name}
      onPress={() => {
        close();
        onPress();
      }}
    >
      <View>
        <MenuLine title={name} />
      </View>
    </TouchableWithoutFeedback>
  ));
