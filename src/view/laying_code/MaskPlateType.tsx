/*
 * Draws a page layout as a tile with a picture, a radio mark and a title. The type finds picture
 * and title in plates and is handed back to onPress; the parent decides which tile is selected, as
 * the tile keeps no state.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { PageType } from '@/domain/laying/settings';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { mask_images } from '@/ui/images';
import { CheckMark } from '@/ui/rows/CheckMark';

/**
 * A layout passed as type needs an entry here, since the lookups have no fallback.
 */
const plates = {
  [PageType.portrait]: { title: 'A4竖版', picture: mask_images[0] },
  [PageType.landscape]: { title: 'A4横版', picture: mask_images[1] },
};

interface MaskPlateTypeProps {
  type: PageType;
  isSelected: boolean;
  onPress: (type: PageType) => void;
}

/** One page layout to choose. */
export const MaskPlateType = ({ type, isSelected, onPress }: MaskPlateTypeProps) => (
  <TouchableWithoutFeedback onPress={() => onPress(type)} accessibilityState={{ selected: isSelected }}>
    <View style={styles.tile}>
      <Image source={plates[type].picture} style={styles.picture} resizeMode="contain" />
      <View style={styles.label}>
        <CheckMark isRadio checked={isSelected} size={18} />
        <Text style={styles.title}>{plates[type].title}</Text>
      </View>
    </View>
  </TouchableWithoutFeedback>
);

/**
 * The negative left moves the tile 16 aside when drawn, without shifting its neighbours.
 */
const styles = StyleSheet.create({
  tile: { left: -16, width: 108, paddingTop: 12, paddingBottom: 6, gap: 6 },
  picture: { width: 76, height: 72 },
  label: { flexDirection: 'row', alignItems: 'center', gap: 7 },
  title: { fontSize: 16, color: colors.text },
});
