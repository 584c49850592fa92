import { useEffect, type ReactNode } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { colors } from '@/ui/colors';
import { loadedOnce, type Load } from '@/ui/layout/loadedOnce';
import { LoadingImage } from '@/ui/pictures/LoadingImage';
import type { PopupProps } from './define';
import { Toast } from './Toast';

type Closable = Pick<PopupProps, 'hide'>;

const wholeScreen = (hide: () => void): ReactNode => (
  <Pressable style={styles.screen} accessibilityLabel="正在加载" onPress={hide}>
    <LoadingImage size={28} tintColor={colors.white} />
  </Pressable>
);

/**
 * A popup or menu whose code is loaded at the first tap. It opens at once, so that it has its place among the others and
 * can be closed while it is on its way; `waiting` stands in its place until then.
 */
export function lazyPopup<Props>(load: Load<Props>, waiting = wholeScreen) {
  const useLoaded = loadedOnce(load);
  return function LazyPopup(props: Props & Closable) {
    const { Component, failed } = useLoaded();
    const { hide } = props;
    useEffect(() => {
      if (!failed) return;
      hide();
      Toast.error('请检查网络后重试');
    }, [failed, hide]);
    return Component ? <Component {...props} /> : waiting(hide);
  };
}

const styles = StyleSheet.create({ screen: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
