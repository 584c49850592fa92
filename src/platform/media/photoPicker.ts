import * as ImagePicker from 'expo-image-picker';
import { mimeType } from '@/domain/text/mimeType';
import { files } from '@/platform/files/files';
import { plainPath } from '@/platform/files/fileSystem';
import { hostModule } from '@/platform/host';
import { PickFailure } from './pickFailure';
import { videoFields, type VideoFields } from './videoFields';

export interface PickedItem extends VideoFields {
  imagePath: string;
  mimeType: string;
  /** A host's picker may know none. */
  imageName?: string;
  /** Bytes. */
  size: number;
  /** The user may still frame a part of it: this picker has no means for that. */
  isUnframed?: boolean;
}

interface PickerOptions {
  rotateEnabled?: boolean;
  mediaType?: 'photo' | 'video';
  /** The user may crop the picture first. */
  editable?: boolean;
}

/** Both reject when the user leaves without a result, and by `PickFailure` otherwise; items come in the order of the pick. */
export interface PhotoPicker {
  openCamera(options: PickerOptions): Promise<PickedItem[]>;
  openGallery(options: PickerOptions & { selectionLimit?: number }): Promise<PickedItem[]>;
}

async function itemOf(asset: ImagePicker.ImagePickerAsset): Promise<PickedItem> {
  const { uri, duration } = asset;
  const isVideo = asset.type === 'video';
  const item: PickedItem = {
    imagePath: isVideo ? uri : plainPath(uri),
    mimeType: asset.mimeType ?? mimeType(uri),
    imageName: asset.fileName ?? '',
    size: asset.fileSize ?? (await files.size(uri)),
  };
  return isVideo ? { ...item, ...videoFields(uri, duration ?? 0) } : item;
}

async function items(picking: Promise<ImagePicker.ImagePickerResult>): Promise<PickedItem[]> {
  const result = await picking.catch(() => {
    throw new PickFailure();
  });
  if (result.canceled) throw new Error('Nothing picked');
  return Promise.all(result.assets.map(itemOf));
}

/** The picker may have closed long before it answers: it fetches photos from the maker's cloud, and converts videos. */
export const answersLate = true;

/** The system's own editing gives an iPhone nothing but squares, which hold no sheet of paper. */
const toFrame = (all: PickedItem[], isUnframed?: boolean) => all.map((item) => ({ ...item, isUnframed }));

const ours: PhotoPicker = {
  openCamera: async ({ editable }) => toFrame(await items(ImagePicker.launchCameraAsync()), editable),
  async openGallery({ selectionLimit = 1, mediaType, editable }) {
    const picking = ImagePicker.launchImageLibraryAsync({
      mediaTypes: mediaType === 'video' ? 'videos' : 'images',
      allowsMultipleSelection: selectionLimit > 1,
      selectionLimit,
      orderedSelection: true,
      // An iPhone keeps its own kinds of both, which other phones and browsers can't show.
      preferredAssetRepresentationMode: ImagePicker.UIImagePickerPreferredAssetRepresentationMode.Compatible,
      videoExportPreset: ImagePicker.VideoExportPreset.H264_1920x1080,
    });
    return toFrame(await items(picking), editable && selectionLimit === 1);
  },
};

/** What was picked when Android ended the app behind its camera or album; it gives that once. */
export async function itemsPickedBeforeStart(editable?: boolean): Promise<PickedItem[]> {
  const result = await ImagePicker.getPendingResultAsync();
  if (!result || !('assets' in result) || !result.assets) return [];
  return toFrame(await Promise.all(result.assets.map(itemOf)), editable && result.assets.length === 1);
}

export const photoPicker = hostModule('PhotoPicker', ours);
