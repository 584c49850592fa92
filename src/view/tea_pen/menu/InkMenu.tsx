/*
 * Draws a popover menu whose button shows the ink in use and whose options are icons. It keeps no
 * choice itself: `chosen` comes in, `onChoose` goes out, and the caller brings back the new value.
 * Places in the list count from 0 but codes from 1, and the shift by one happens here in both
 * directions.
 */
import type { ReactElement } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { PopoverMenu } from '@/ui/buttons/PopoverMenu';
import { colors } from '@/ui/colors';
import { arrow_images } from '@/ui/images';

interface InkMenuProps {
  title: string;
  /** Stands on the menu's button. */
  current: ReactElement;
  /**
   * Names serve as React keys and as accessibility labels, so each must be different.
   */
  options: { name: string; icon: ReactElement }[];
  /** From 1; none of the options for any other number. */
  chosen: number;
  onChoose: (code: number) => void;
  /** The options stand side by side. */
  isHorizontal?: boolean;
  isUpward?: boolean;
}

/** Thickness or colour of the pen's ink, as the pen reports it. */
export const InkMenu = ({ title, current, options, chosen, onChoose, isHorizontal, isUpward }: InkMenuProps) => (
  <PopoverMenu
    accessibilityLabel={title}
    trigger={
      <View style={styles.trigger}>
        {current}
        <Image source={arrow_images[0]} style={styles.arrow} />
      </View>
    }
    options={options.map(({ name, icon }, place) => (
      <View key={name} accessibilityLabel={name} style={[styles.option, place + 1 === chosen && styles.chosen]}>
        {icon}
      </View>
    ))}
    onPress={(place) => onChoose(place + 1)}
    optionsContainerStyle={isHorizontal ? styles.row : styles.column}
    isLast={isUpward}
  />
);

const optionSize = 40;

/**
 * Each option has a border from the start and `chosen` only recolours it, so nothing moves. The
 * row is 40 * 3 + 33 = 153 wide; three options with two gaps take 128.
 */
const styles = StyleSheet.create({
  trigger: { width: 52, height: 40, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6 },
  arrow: { width: 9, height: 6 },
  option: {
    width: optionSize,
    height: 36,
    borderRadius: 6,
    borderWidth: 1,
    borderColor: colors.white,
    alignItems: 'center',
    justifyContent: 'center',
  },
  chosen: { borderColor: colors.primary },
  column: { width: optionSize + 17, alignItems: 'center', gap: 4 },
  row: { width: optionSize * 3 + 33, flexDirection: 'row', justifyContent: 'center', gap: 4 },
});
