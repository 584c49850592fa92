/*
 * Shows choices in a sheet and hands the `value` of the tapped one to `submit`. Normally the tap
 * goes through `hideThen`, so that `submit` runs after the closing; with `staysOpen` it runs at
 * once and the sheet stays until the caller closes it. The cross only calls `hide`, and so leaves
 * without a choice.
 */
import type { ReactNode } from 'react';
import { Image, StyleSheet, Text, View, type ImageSourcePropType } from 'react-native';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { close } from '@/ui/images';
import type { PopupProps } from './define';
import { SheetFrame } from './SheetFrame';

export const chooseOnlineTypeComponentName = 'ChooseOnlineType';

interface IconChoice {
  name: string;
  icon: ImageSourcePropType;
  /**
   * Serves as the React key too, so it must be unique among the choices.
   */
  value: number;
  /** A small picture at the icon's corner. */
  tag?: ImageSourcePropType;
}

interface ChoosOnlineTypeProps extends PopupProps {
  titles: IconChoice[];
  /** Gets the choice once the sheet has closed. */
  submit: (value: number) => void;
  /** `submit` gets the choice at once, and closes the sheet itself. */
  staysOpen?: boolean;
  /** So many choices to a row; absent: all. */
  columns?: number;
  /** Stands above the choices. */
  header?: ReactNode;
}

/** A few choices as large icons side by side. */
export const ChoosOnlineType = ({
  titles,
  submit,
  staysOpen,
  columns,
  header,
  hide,
  hideThen,
}: ChoosOnlineTypeProps) => (
  <SheetFrame hide={hide} header={header ?? null} style={styles.panel}>
    <View style={[styles.choices, !!columns && [styles.grid, { width: columns * gridCell }]]}>
      {titles.map(({ name, icon, value, tag }) => (
        <TouchableWithoutFeedback
          key={value}
          onPress={() => (staysOpen ? submit(value) : hideThen(() => submit(value)))}
        >
          <View style={[styles.choice, !!columns && styles.cell]}>
            <Image source={icon} style={styles.icon} />
            <Text style={styles.name}>{name}</Text>
            {tag && <Image source={tag} style={styles.tag} />}
          </View>
        </TouchableWithoutFeedback>
      ))}
    </View>
    <ButtonImage
      source={close}
      accessibilityLabel="关闭"
      style={styles.cross}
      containerStyle={styles.close}
      onPress={hide}
    />
  </SheetFrame>
);

/**
 * The width of a cell, from which that of the grid follows: with 2 `columns` the grid is 310 wide,
 * and a third choice wraps to the next row.
 */
const gridCell = 155;

/**
 * `grid` and `cell` are applied after `choices` and `choice` and override their sizes: the height
 * of 150 becomes 'auto', the width of 90 becomes `gridCell`. In a choice 90 wide the centred icon
 * reaches from 22 to 68, so a tag that starts at 56 covers 12 of its right edge.
 */
const styles = StyleSheet.create({
  panel: { backgroundColor: colors.page },
  choices: { height: 150, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-evenly' },
  choice: { width: 90, alignItems: 'center', gap: 10 },
  grid: { alignSelf: 'center', height: 'auto', paddingTop: 28, flexWrap: 'wrap' },
  cell: { width: gridCell, height: 100, justifyContent: 'center' },
  icon: { width: 46, height: 46 },
  name: { fontSize: 14, fontWeight: 'bold', color: colors.text },
  tag: { position: 'absolute', top: -10, left: 56, width: 34, height: 17 },
  close: { height: 72 },
  cross: { width: 23, height: 23 },
});
