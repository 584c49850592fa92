/*
 * Shows the photos of a hand-in as a grid, with a cross on each and a tile for adding more while
 * changes are allowed. It holds no photos itself: removing calls the function that came with the
 * photo, and new pictures go to `onAdd`. Pictures reach it in two ways, from a tap on the last
 * tile and from a pick that is taken up when the grid mounts.
 */
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PickedImage } from '@/domain/shell/pickedImage';
import { CachedImage } from '@/platform/media/CachedImage';
import { ImagePickerHelper } from '@/service/pictures/imagePicker';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { colors } from '@/ui/colors';
import { image_delete, work_photos } from '@/ui/images';

interface PhotoTilesProps {
  /** Names the hand-in, also after the app's next start. */
  purpose: string;
  /**
   * Each brings its own way of being removed, so the grid needn't know whether it is already
   * handed in.
   */
  photos: { uri: string; remove: () => void }[];
  canChange: boolean;
  onAdd: (picked: PickedImage[]) => void;
}

/** The photos of the written pages, four to a row. */
export function PhotoTiles({ purpose, photos, canChange, onAdd }: PhotoTilesProps) {
  // Shared by the tap and by the taking up, so that pictures end in `onAdd` with the same settings
  // either way.
  const options = { isCrop: true, multiple: true, maxFiles: 9, purpose, success: onAdd };
  // An effect event, so that the effect below runs once and still sees the present `canChange` and
  // options. A pick made for another purpose gets undefined, and so none of its pictures land in
  // this hand-in.
  const takeUp = useEffectEvent(() =>
    ImagePickerHelper.takeUp((other) => (canChange && other === purpose ? options : undefined)),
  );
  useEffect(() => void takeUp(), []);
  return (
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
            onPress={() => ImagePickerHelper.chooseSource(options)}
          />
        </View>
      )}
    </View>
  );
}

/**
 * The grid's margin of -4 cancels the cells' padding at the outer edge and leaves 8 between tiles.
 * The button of 36 around the cross of 18 makes it easier to hit.
 */
const styles = StyleSheet.create({
  grid: { margin: -4, flexDirection: 'row', flexWrap: 'wrap' },
  cell: { width: '25%', padding: 4 },
  tile: { width: '100%', height: 100, borderRadius: 6, backgroundColor: colors.page },
  picture: { width: '100%', height: '100%' },
  remove: { position: 'absolute', top: -8, right: -8, width: 36, height: 36 },
  cross: { width: 18, height: 18 },
});
