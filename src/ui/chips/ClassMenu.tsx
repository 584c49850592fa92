import { useRef, useState } from 'react';
import { Image, Modal, Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useBackKey } from '@/platform/input/backKey';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { arrow_images } from '@/ui/images';
import { ChooseRowItem } from './ChooseRowItem';

interface ClassMenuProps {
  data: { name?: string; className?: string }[];
  index: number;
  onChangeIndex: (index: number) => void;
}

/** The arrow at the end of a strip of classes: it shows all of them at once, in a panel under the strip. */
export function ClassMenu({ data, index, onChangeIndex }: ClassMenuProps) {
  const arrow = useRef<View>(null);
  const [top, setTop] = useState<number>();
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
        <Modal transparent statusBarTranslucent onRequestClose={close}>
          <Panel
            {...{ data, index, top, close }}
            choose={(chosen) => {
              close();
              onChangeIndex(chosen);
            }}
          />
        </Modal>
      )}
    </>
  );
}

interface PanelProps extends Pick<ClassMenuProps, 'data' | 'index'> {
  top: number;
  choose: (index: number) => void;
  close: () => void;
}

function Panel({ data, index, top, choose, close }: PanelProps) {
  const { width } = useWindowDimensions();
  useBackKey(() => {
    close();
    return true;
  });
  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <Pressable style={StyleSheet.absoluteFill} accessibilityLabel="关闭菜单" onPress={close} />
      <ScrollView style={styles.panel} contentContainerStyle={styles.grid}>
        {data.map(({ name, className }, place) => (
          <ChooseRowItem
            key={place}
            name={name ?? className ?? ''}
            isSelected={place === index}
            onPress={() => choose(place)}
            rootStyle={{ width: (width - 10) / 4 }}
            containerStyle={styles.chip}
          />
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  trigger: { width: 40, height: '100%', alignItems: 'center', justifyContent: 'center' },
  arrow: { width: 9, height: 6 },
  screen: { flex: 1 },
  panel: {
    flexGrow: 0,
    backgroundColor: colors.white,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.disabled,
  },
  grid: { paddingVertical: 8, paddingHorizontal: 5, flexDirection: 'row', flexWrap: 'wrap' },
  chip: { width: '100%' },
});
