import { ScrollView, StyleSheet, Text, useWindowDimensions, type ImageSourcePropType } from 'react-native';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { Button } from '@/ui/buttons/Button';
import { PictureButton } from '@/ui/buttons/PictureButton';
import { colors } from '@/ui/colors';

export interface ShareTarget {
  title: string;
  icon: ImageSourcePropType;
  share: () => void;
}

interface ShareSheetProps {
  title: string;
  targets: ShareTarget[];
  hide: () => void;
}

const sideMargin = 16;

/** A row of places that a document can go to. */
export function ShareSheet({ title, targets, hide }: ShareSheetProps) {
  const width = (useWindowDimensions().width - 2 * sideMargin) / targets.length;
  return (
    <SheetFrame hide={hide} header={<Text style={styles.title}>{title}</Text>}>
      <ScrollView
        horizontal
        bounces={false}
        showsHorizontalScrollIndicator={false}
        style={styles.list}
        contentContainerStyle={styles.row}
      >
        {targets.map(({ title: name, icon, share }) => (
          <PictureButton key={name} title={name} icon={icon} onPress={share} style={{ width }} />
        ))}
      </ScrollView>
      <Button title="取消" enabled onPress={hide} containStyle={styles.cancel} textStyle={styles.cancelText} />
    </SheetFrame>
  );
}

const styles = StyleSheet.create({
  title: { height: 62, lineHeight: 62, fontSize: 18, color: '#061B17', textAlign: 'center' },
  list: { flexGrow: 0 },
  row: { paddingHorizontal: sideMargin, paddingTop: 7, paddingBottom: 20 },
  cancel: { marginHorizontal: sideMargin, marginBottom: 12, backgroundColor: colors.disabled },
  cancelText: { color: colors.text },
});
