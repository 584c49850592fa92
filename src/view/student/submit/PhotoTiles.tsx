import { StyleSheet, View } from 'react-native';
import type { PickedImage } from '@/domain/shell/pickedImage';
import { CachedImage } from '@/platform/media/CachedImage';
import { ImagePickerHelper } from '@/service/pictures/imagePicker';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { colors } from '@/ui/colors';
import { image_delete, work_photos } from '@/ui/images';

interface PhotoTilesProps {
  photos: { uri: string; remove: () => void }[];
  canChange: boolean;
  onAdd: (picked: PickedImage[]) => void;
}

/** The photos of the written pages, four to a row. */
export const PhotoTiles = ({ photos, canChange, onAdd }: PhotoTilesProps) => (
  <View style={styles.grid}>
    {photos.map(({ uri, remove }, index) => (
      <View key={`${index} ${uri}`} role="group" aria-label={`照片${index + 1}`} style={styles.cell}>
        <CachedImage uri={uri} style={styles.tile} />
        {canChange && (
          <ButtonImage
            source={image_delete}
            accessibilityLabel={`删除照片${index + 1}`}
            style={styles.cross}
            containerStyle={styles.remove}
            onPress={remove}
          />
        )}
      </View>
    ))}
    {canChange && (
      <View style={styles.cell}>
        <ButtonImage
          source={work_photos[photos.length === 0 ? 0 : 1]}
          accessibilityLabel="添加照片"
          resizeMode="contain"
          style={styles.picture}
          containerStyle={styles.tile}
          onPress={() => ImagePickerHelper.chooseSource({ isCrop: true, multiple: true, maxFiles: 9, success: onAdd })}
        />
      </View>
    )}
  </View>
);

const styles = StyleSheet.create({
  grid: { margin: -4, flexDirection: 'row', flexWrap: 'wrap' },
  cell: { width: '25%', padding: 4 },
  tile: { width: '100%', height: 100, borderRadius: 6, backgroundColor: colors.page },
  picture: { width: '100%', height: '100%' },
  remove: { position: 'absolute', top: -8, right: -8, width: 36, height: 36 },
  cross: { width: 18, height: 18 },
});
