import { StyleSheet, View } from 'react-native';
import type { PopupProps } from '@/popup/define';
import { lazyPopup } from '@/popup/lazyPopup';
import { PopoverMenu } from '@/ui/buttons/PopoverMenu';
import { RightMore } from '@/ui/buttons/RightMore';
import { colors } from '@/ui/colors';
import type { Load } from '@/ui/layout/loadedOnce';
import { LoadingImage } from '@/ui/pictures/LoadingImage';
import type { CardWork } from './cardWork';

export type CardMenuProps = CardWork & Pick<PopupProps, 'hide'>;

const waiting = () => (
  <View style={styles.waiting}>
    <LoadingImage tintColor={colors.primary} />
  </View>
);

/** The three dots of a card. Cards stand on the home page, so the menu and all it leads to come at the first tap. */
export function cardMenu(load: Load<CardMenuProps>) {
  const Menu = lazyPopup(load, waiting);
  return function CardMenu(card: CardWork) {
    return (
      <PopoverMenu
        accessibilityLabel="更多操作"
        trigger={<RightMore containerStyle={styles.trigger} />}
        options={(hide) => <Menu {...card} hide={hide} />}
      />
    );
  };
}

const styles = StyleSheet.create({
  trigger: { marginRight: -10, paddingVertical: 14 },
  waiting: { height: 40, alignItems: 'center', justifyContent: 'center' },
});
