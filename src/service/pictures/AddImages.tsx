/*
 * Shows the chosen pictures in a strip that scrolls sideways, with a button to delete each and,
 * while there is room, one to add more. The component holds no list of its own: adding and
 * deleting hand a new array to `callback`, and the strip changes once the parent passes that array
 * back as `images`.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import type { PickedImage } from '@/domain/shell/pickedImage';
import { CachedImage } from '@/platform/media/CachedImage';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { add_image, image_delete } from '@/ui/images';
import { ImagePickerHelper } from './imagePicker';

interface AddImagesProps {
  images?: PickedImage[];
  maxCount: number;
  /** Gets the new list after every change. */
  callback: (images: PickedImage[]) => void;
}

/** A row of pictures to which the user adds from the camera or the album. */
export function AddImages({ images = [], maxCount, callback }: AddImagesProps) {
  // Asks for no more than still fit: with a `maxCount` of 9 and 4 pictures present, up to 5.
  const add = () =>
    ImagePickerHelper.chooseSource({
      isCrop: true,
      multiple: true,
      maxFiles: maxCount - images.length,
      success: (added) => callback([...images, ...added]),
    });
  // Paths must be unique, as they serve as keys and deleting removes every picture with the same
  // path.
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      contentContainerStyle={styles.row}
    >
      {images.map(({ path, name }) => (
        <View key={path}>
          <CachedImage uri={path} style={styles.picture} />
          <ButtonImage
            source={image_delete}
            accessibilityLabel={`删除图片 ${name}`}
            style={styles.cross}
            containerStyle={styles.remove}
            onPress={() => callback(images.filter((image) => image.path !== path))}
          />
        </View>
      ))}
      {images.length < maxCount && (
        <ButtonImage source={add_image} accessibilityLabel="添加图片" style={styles.picture} onPress={add} />
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  strip: { flexGrow: 0 },
  row: { paddingTop: 10, paddingRight: 10, gap: 14 },
  picture: { width: 72, height: 72, borderRadius: 6 },
  remove: { position: 'absolute', top: -14, right: -14, width: 36, height: 36 },
  cross: { width: 18, height: 18 },
});
