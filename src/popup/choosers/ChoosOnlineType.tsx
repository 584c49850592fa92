import type { ReactNode } from 'react';
import { StyleSheet, View, type ImageSourcePropType } from 'react-native';
import type { PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { useIsOpen } from '@/popup/useIsOpen';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { PictureButton } from '@/ui/buttons/PictureButton';
import { colors } from '@/ui/colors';
import { close } from '@/ui/images';

export const chooseOnlineTypeComponentName = 'ChooseOnlineType';

interface IconChoice {
  name: string;
  icon: ImageSourcePropType;
  value: number;
  /** A small picture at the icon's corner. */
  tag?: ImageSourcePropType;
}

interface ChoosOnlineTypeProps extends PopupProps {
  titles: IconChoice[];
  /** Gets the choice once the sheet has closed. */
  submit: (value: number, goOn: PopupProps['hideThen']) => void;
  /** `submit` gets the choice at once. `goOn` then closes the sheet, and does nothing once the user has left it. */
  staysOpen?: boolean;
  /** So many choices to a row; absent: all. */
  columns?: number;
  /** Stands above the choices. */
  header?: ReactNode;
}

/** A few choices as large icons side by side. */
export function ChoosOnlineType(props: ChoosOnlineTypeProps) {
  const { titles, submit, staysOpen, columns, header, hide, hideThen } = props;
  const isOpen = useIsOpen();
  const goOn = (next: () => void) => isOpen.current && hideThen(next);
  return (
    <SheetFrame hide={hide} title="请选择" header={header ?? null} style={styles.panel}>
      <View style={[styles.choices, !!columns && [styles.grid, { width: columns * gridCell }]]}>
        {titles.map(({ name, icon, value, tag }) => (
          <PictureButton
            key={value}
            title={name}
            icon={icon}
            tag={tag}
            onPress={() => (staysOpen ? submit(value, goOn) : hideThen(() => submit(value, goOn)))}
            style={columns ? styles.cell : styles.choice}
          />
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
}

const gridCell = 155;

const styles = StyleSheet.create({
  panel: { backgroundColor: colors.page },
  choices: { height: 150, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-evenly' },
  choice: { width: 90 },
  grid: { alignSelf: 'center', height: 'auto', paddingTop: 28, flexWrap: 'wrap' },
  cell: { width: gridCell, height: 100 },
  close: { height: 72 },
  cross: { width: 23, height: 23 },
});
