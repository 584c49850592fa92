/*
 * Folds a group of tools behind one toggle, closed at first.
 */
import { useState, type ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { fold_tools, unfold_tools } from '@/ui/images/lessons';

interface FoldedToolsProps {
  /**
   * Follows the word for unfold or fold in the accessibility label.
   */
  name: string;
  style: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A button at the right edge that shows more tools to its left. */
export function FoldedTools({ name, style, children }: FoldedToolsProps) {
  // Folding unmounts the children, so any state inside them is lost.
  const [isOpen, setOpen] = useState(false);
  return (
    <View style={[styles.row, style]} pointerEvents="box-none">
      {isOpen && children}
      <ButtonImage
        source={isOpen ? fold_tools : unfold_tools}
        accessibilityLabel={(isOpen ? '收起' : '展开') + name}
        style={styles.icon}
        containerStyle={styles.toggle}
        onPress={() => setOpen(!isOpen)}
      />
    </View>
  );
}

/**
 * Fixes the right edge only: the caller's `style` has to give the vertical place, as a top or a
 * bottom.
 */
const styles = StyleSheet.create({
  row: { position: 'absolute', right: 5, flexDirection: 'row', alignItems: 'center', gap: 6 },
  toggle: { width: 40, height: 40 },
  icon: { width: 28, height: 28 },
});
