/*
 * Draws one line for a folder or a notebook from a single `entry`, whose `isNotebook` flag helps
 * pick the icon. Icon, name and `mark` form one body, which can be pressed when `onPress` is
 * given. `button` stands beside that body and not inside it, so a press on it does not also fire
 * `onPress`.
 */
import type { ReactNode } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { isSystemFolder, shownName, type FolderOrNotebook } from '@/domain/notebooks/folder';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { foler_images } from '@/ui/images';

interface FolderRowProps {
  entry: FolderOrNotebook;
  onPress?: () => void;
  /**
   * Reaches accessibility tools as the selected state of the pressable body; without `onPress` it
   * has no effect.
   */
  isSelected?: boolean;
  /** At the end of what is pressed. */
  mark?: ReactNode;
  /** After that, and pressed by itself. */
  button?: ReactNode;
}

/**
 * `isNotebook` is tested first, so `isSystemFolder` is asked about folders alone: a notebook gets
 * image 2, a system folder 0, another folder 1.
 */
const iconOf = ({ isNotebook, item }: FolderOrNotebook) => foler_images[isNotebook ? 2 : isSystemFolder(item) ? 0 : 1];

/** A folder or a notebook in one line. */
export function FolderRow({ entry, onPress, isSelected, mark, button }: FolderRowProps) {
  const body = (
    <View style={styles.body}>
      <Image source={iconOf(entry)} style={styles.icon} resizeMode="contain" />
      <Text style={styles.name} numberOfLines={1}>
        {shownName(entry)}
      </Text>
      {mark}
    </View>
  );
  return (
    <View role="group" aria-label={shownName(entry)} style={styles.row}>
      {onPress ? (
        <TouchableWithoutFeedback onPress={onPress} accessibilityState={{ selected: isSelected }}>
          {body}
        </TouchableWithoutFeedback>
      ) : (
        body
      )}
      {button}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  body: { flex: 1, height: 64, flexDirection: 'row', alignItems: 'center', gap: 12 },
  icon: { width: 36, height: 36 },
  name: { flex: 1, fontSize: 16, color: colors.text },
});
