/*
 * Turns the entries that `useOffered` gives for a card into lines of a menu, each of which closes
 * the menu and then runs its action.
 */
import { View } from 'react-native';
import { MenuLine } from '@/ui/buttons/MenuLine';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { useOffered, type WorkAction } from './cardWork';

interface MenuEntriesProps<Card> {
  entries: WorkAction<Card>[];
  card: Card;
  hide: () => void;
}

/**
 * The name doubles as the React key, so no two entries offered together may share one.
 */
export const MenuEntries = <Card,>({ entries, card, hide }: MenuEntriesProps<Card>) =>
  useOffered(entries, card).map(({ name, onPress }) => (
    <TouchableWithoutFeedback
      key={name}
      onPress={() => {
        // Hiding comes first, so the menu has been told to close before the action opens a screen
        // or a message.
        hide();
        onPress();
      }}
    >
      <View>
        <MenuLine title={name} />
      </View>
    </TouchableWithoutFeedback>
  ));
