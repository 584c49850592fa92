import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { networkText } from '@/api/core/handlerError';
import { Toast } from '@/popup/Toast';
import { PopoverMenu } from '@/ui/buttons/PopoverMenu';
import { RightMore } from '@/ui/buttons/RightMore';
import { colors } from '@/ui/colors';
import { loadedOnce, type Load } from '@/ui/layout/loadedOnce';
import { LoadingImage } from '@/ui/pictures/LoadingImage';
import type { CardWork } from './cardWork';

export type CardMenuProps = CardWork & { close: () => void };

/** The three dots of a card. Cards stand on the home page, so the menu and all it leads to come at the first tap. */
export function cardMenu(load: Load<CardMenuProps>) {
  const useMenu = loadedOnce(load);

  function Content(props: CardMenuProps) {
    const { Component: Menu, failed } = useMenu();
    const { close } = props;
    useEffect(() => {
      if (!failed) return;
      close();
      Toast.error(networkText);
    }, [failed, close]);
    if (Menu) return <Menu {...props} />;
    return (
      <View style={styles.waiting}>
        <LoadingImage tintColor={colors.primary} />
      </View>
    );
  }

  return function CardMenu(card: CardWork) {
    return (
      <PopoverMenu
        accessibilityLabel="更多操作"
        trigger={<RightMore containerStyle={styles.trigger} />}
        options={(close) => <Content {...card} close={close} />}
      />
    );
  };
}

const styles = StyleSheet.create({
  trigger: { marginRight: -10, paddingVertical: 14 },
  waiting: { height: 40, alignItems: 'center', justifyContent: 'center' },
});
