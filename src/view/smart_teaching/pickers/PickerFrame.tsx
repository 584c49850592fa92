/*
 * Wraps the content of a picker in a sheet of fixed height and turns optional callbacks into its
 * buttons. A button is offered only if its callback is given, so each picker decides by its props
 * what can be done.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { HeaderButton } from '@/nav/HeaderButton';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';

interface PickerFrameProps {
  title?: string;
  height?: number | `${number}%`;
  hide: () => void;
  /** Offers "清空". */
  clear?: () => void;
  /** Offers "新建". */
  create?: () => void;
  /**
   * The result may be anything, so a handler can return the promise of its request.
   */
  confirm?: { title?: string; enabled?: boolean; onPress: () => unknown };
  children: ReactNode;
}

/** The sheet around a list to choose from. */
export function PickerFrame({ title, height = 460, hide, clear, create, confirm, children }: PickerFrameProps) {
  const left = clear && <HeaderButton title="清空" titleStyle={styles.clear} onPress={clear} />;
  return (
    <SheetFrame
      title={title}
      left={left}
      hide={hide}
      beside={create && { title: '新建', onPress: create }}
      confirm={confirm}
      style={{ height }}
    >
      <View style={styles.body}>{children}</View>
    </SheetFrame>
  );
}

/**
 * `flex: 1` makes the body fill the fixed height, and it comes after the spread so that it wins
 * over a `flex` from there.
 */
const styles = StyleSheet.create({ clear: { color: colors.danger }, body: { ...column.form, flex: 1 } });
