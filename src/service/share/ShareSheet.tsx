/*
 * Lays out share targets as picture buttons of equal width in one row, with a title above and a
 * cancel button that hides the sheet. A press runs the target's own `share` and nothing else, so a
 * target that is to close the sheet must do so itself.
 */
import { ScrollView, StyleSheet, Text, useWindowDimensions, type ImageSourcePropType } from 'react-native';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { PictureButton } from '@/ui/buttons/PictureButton';

export interface ShareTarget {
  /**
   * Also the React key of the button, so it must differ within a sheet.
   */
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
  // In a window 392 wide, three targets get (392 - 32) / 3 = 120 each.
  const width = (useWindowDimensions().width - 2 * sideMargin) / targets.length;
  return (
    <SheetFrame
      hide={hide}
      header={
        <Text style={styles.title} accessibilityRole="header" aria-level={2}>
          {title}
        </Text>
      }
      confirm={{ title: '取消', look: 'muted', onPress: hide }}
    >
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
    </SheetFrame>
  );
}

const styles = StyleSheet.create({
  title: { minHeight: 62, lineHeight: 62, fontSize: 18, color: '#061B17', textAlign: 'center' },
  list: { flexGrow: 0 },
  row: { paddingHorizontal: sideMargin, paddingTop: 7, paddingBottom: 8 },
});
