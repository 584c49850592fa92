import type { PickedImage } from '@/domain/shell/pickedImage';
import { PermissionHelper } from '@/nav/PermissionHelper';
import { setStatusBar } from '@/platform/device/appControl';
import { files } from '@/platform/files/files';
import { photoPicker, type PickedItem } from '@/platform/media/photoPicker';
import { defineSheet } from '@/popup/define';
import { OptionSheet } from '@/popup/sheets/OptionSheet';
import { Toast } from '@/popup/Toast';
import { inSession } from '@/store/session';

export const chooseImageComponentName = 'ChooseImage';
const chooseImage = defineSheet(chooseImageComponentName, OptionSheet);

interface CommonOptions {
  /** The user may crop the picture first. */
  isCrop?: boolean;
  multiple?: boolean;
  /** Of one pick from the album, when `multiple`. */
  maxFiles?: number;
  rotateEnabled?: boolean;
  /** The user left without a picture. */
  cancel?: () => void;
}
interface ImageOptions extends CommonOptions {
  isVideo?: false;
  success?: (images: PickedImage[]) => void;
}
interface VideoOptions extends CommonOptions {
  isVideo: true;
  success?: (videos: PickedItem[]) => void;
}
type PickerOptions = ImageOptions | VideoOptions;

const largestImage = 10_000_000;
const defaultMaxFiles = 9;
const camera = 0;

async function imageOf({ imagePath, mimeType, imageName }: PickedItem): Promise<PickedImage> {
  return { path: imagePath, mime: mimeType, name: imageName || 'image.png', size: await files.size(imagePath) };
}

/** One picture that is too large refuses the whole pick, and one that can't be read ends it without an answer. */
async function deliver(items: PickedItem[], success: ImageOptions['success']) {
  if (!success) return;
  const images = await Promise.all(items.map(imageOf)).catch(() => undefined);
  if (!images) return;
  if (images.some(({ size }) => size > largestImage)) Toast.error('请上传小于10M的图片');
  else success(images);
}

/** What is picked after the login has ended is nobody's. The picker leaves the status bar as it likes. */
async function pick(open: () => Promise<PickedItem[]>, options: PickerOptions) {
  let items: PickedItem[];
  try {
    items = await inSession(open);
  } catch {
    setStatusBar('dark-content');
    options.cancel?.();
    return;
  }
  if (options.isVideo) options.success?.(items);
  else await deliver(items, options.success);
  setStatusBar('dark-content');
}

/** Gets pictures, or a video, from the user; a refused permission ends it without an answer. */
export const ImagePickerHelper = {
  async openCamera(options: PickerOptions) {
    if (!(await PermissionHelper.requestCameraPermission())) return;
    const { rotateEnabled, isCrop: editable } = options;
    await pick(() => photoPicker.openCamera({ rotateEnabled, mediaType: 'photo', editable }), options);
  },
  async openPicker(options: PickerOptions) {
    if (!(await PermissionHelper.requestPhotoPermission())) return;
    const { rotateEnabled, isCrop: editable, multiple, maxFiles = defaultMaxFiles, isVideo } = options;
    const selectionLimit = multiple ? maxFiles : 1;
    const mediaType = isVideo ? 'video' : undefined;
    await pick(() => photoPicker.openGallery({ selectionLimit, mediaType, rotateEnabled, editable }), options);
  },
  handlerPicker: (source: number, options: PickerOptions) =>
    source === camera ? ImagePickerHelper.openCamera(options) : ImagePickerHelper.openPicker(options),

  /** Lets the user choose between camera and album first. */
  chooseSource: (options: ImageOptions) =>
    chooseImage({
      options: ['相机拍摄', '从手机相册选择'],
      choose: (source) => void ImagePickerHelper.handlerPicker(source, options),
    }),
};
