/*
 * Shows an arrow button that opens a panel with all the classes. A press measures the arrow in the
 * window, and the resulting `top` both opens the layer and places the panel. Choosing a class
 * closes the panel and then reports its place in `data`; the parent owns `index` and passes the
 * new one back.
 */
import { useRef, useState } from 'react';
import { Image, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { arrow_images } from '@/ui/images';
import { MenuLayer } from '@/ui/layout/MenuLayer';
import { ChooseRowItem } from './ChooseRowItem';

interface ClassMenuProps {
  data: { name?: string; className?: string }[];
  index: number;
  onChangeIndex: (index: number) => void;
}

/**
 * The arrow at the end of a strip of classes: it shows all of them at once, in a panel under the strip. Their names stand
 * there whole, for many differ only at the end.
 */
export function ClassMenu({ data, index, onChangeIndex }: ClassMenuProps) {
  // Needs a native view to measure, which is why the trigger has `collapsable={false}`: otherwise
  // the platform may flatten it away.
  const arrow = useRef<View>(null);
  // Undefined means closed. 0 is a valid place, so the check is against undefined and not for
  // truth.
  const [top, setTop] = useState<number>();
  // Measured at each opening, since the strip may have moved. The answer comes in a callback: an
  // arrow at 100 that is 48 high puts the panel at 148.
  const open = () => arrow.current?.measureInWindow((_x, y, _width, height) => setTop(y + height));
  const close = () => setTop(undefined);
  return (
    <>
      <TouchableWithoutFeedback onPress={open} accessibilityLabel="全部班级">
        <View ref={arrow} collapsable={false} style={styles.trigger}>
          <Image source={arrow_images[0]} style={styles.arrow} />
        </View>
      </TouchableWithoutFeedback>
      {top !== undefined && (
        <MenuLayer close={close}>
          <Panel
            data={data}
            index={index}
            top={top}
            choose={(chosen) => {
              // Closes even when the current class is chosen again, and reports that choice as
              // well.
              close();
              onChangeIndex(chosen);
            }}
          />
        </MenuLayer>
      )}
    </>
  );
}

interface PanelProps extends Pick<ClassMenuProps, 'data' | 'index'> {
  top: number;
  choose: (index: number) => void;
}

function Panel({ data, index, top, choose }: PanelProps) {
  // The 10 is the grid's padding on both sides: in a window 390 wide a cell is at least 380 / 4 =
  // 95, so four short names share a row. A longer name widens its cell, up to the full row.
  const { width } = useWindowDimensions();
  return (
    <ScrollView style={[styles.panel, { marginTop: top }]} contentContainerStyle={styles.grid}>
      {data.map(({ name, className }, place) => (
        <ChooseRowItem
          key={place}
          name={name ?? className ?? ''}
          isSelected={place === index}
          onPress={() => choose(place)}
          rootStyle={{ minWidth: (width - 10) / 4, maxWidth: '100%' }}
          containerStyle={styles.chip}
        />
      ))}
    </ScrollView>
  );
}

/**
 * Without growth the panel is only as high as its rows. The chip stretches to fill its cell, so
 * short names get chips of equal width.
 */
const styles = StyleSheet.create({
  trigger: { width: 40, height: '100%', alignItems: 'center', justifyContent: 'center' },
  arrow: { width: 9, height: 6 },
  panel: {
    flexGrow: 0,
    backgroundColor: colors.white,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.disabled,
  },
  grid: { paddingVertical: 8, paddingHorizontal: 5, flexDirection: 'row', flexWrap: 'wrap' },
  chip: { alignSelf: 'stretch' },
});
