import { areaOfFrame, wholePicture } from '@/domain/shell/frame';
import type { PickedImage } from '@/domain/shell/pickedImage';
import { PermissionHelper } from '@/nav/PermissionHelper';
import { setStatusBar } from '@/platform/device/appControl';
import { draftFile } from '@/platform/files/draftFile';
import { files } from '@/platform/files/files';
import type { DrawnFile } from '@/platform/media/cropArea';
import { openPicture } from '@/platform/media/openPicture';
import { answersLate, itemsPickedBeforeStart, photoPicker, type PickedItem } from '@/platform/media/photoPicker';
import { PickFailure } from '@/platform/media/pickFailure';
import { defineSheet } from '@/popup/define';
import { OptionSheet } from '@/popup/sheets/OptionSheet';
import { Toast } from '@/popup/Toast';
import { inSession, OutdatedAnswer } from '@/store/session';
import { framePicture } from './FramePicture';
import { whilePreparing } from './preparing';

export const chooseImageComponentName = 'ChooseImage';
const chooseImage = defineSheet(chooseImageComponentName, OptionSheet);

interface CommonOptions {
  /** The user may crop the picture first. */
  isCrop?: boolean;
  multiple?: boolean;
  /** Of one pick from the album, when `multiple`. */
  maxFiles?: number;
  rotateEnabled?: boolean;
  /** Names what the picture is for, for whoever asks for it by `takeUp` after the app's next start. */
  purpose?: string;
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

/** In bytes. */
const largestImage = 10_000_000;
/** In seconds, of a video that an iPhone converts. */
const longestWait = 600;
/** Some browsers draw nothing at all on a canvas that has more. A long screenshot stays legible with them. */
const mostPixels = 4096 * 4096;
const defaultMaxFiles = 9;
const camera = 0;

/**
 * Draws what can be seen of the picture, or of a part of it, into a file of its own, smaller until it can be sent. A phone
 * writes into its photos where they were taken, and not everybody can open what it writes. Throws when there is no whole
 * picture in the file.
 */
async function redrawn({ path, mime, name }: Omit<PickedImage, 'size'>, frame = wholePicture) {
  const picture = await openPicture(path, mime);
  try {
    const area = areaOfFrame(frame, picture);
    for (let pixels = Math.min(mostPixels, area.width * area.height); ; pixels /= 2) {
      const file = await picture.draw(pixels, area);
      const size = await files.size(file.path);
      const ending = file.mime === 'image/png' ? 'png' : 'jpg';
      if (size <= largestImage) return { ...file, size, name: `${name.replace(/\.\w+$/, '') || 'image'}.${ending}` };
      await files.delete(file.path);
    }
  } finally {
    picture.close();
  }
}

const imageOf = ({ imagePath: path, mimeType: mime, imageName: name = '' }: PickedItem) =>
  redrawn({ path, mime, name });

type DrawnImage = PickedImage & DrawnFile;

/** One after the other: the pixels of several photos at once are more than a small phone has room for. */
async function imagesOf(items: PickedItem[]): Promise<DrawnImage[]> {
  const images: DrawnImage[] = [];
  try {
    for (const item of items) images.push(await imageOf(item));
    return images;
  } finally {
    // The picker's copies have served; what lies elsewhere is the user's own.
    const copies = items.filter(({ imagePath }) => imagePath.startsWith(files.folders.cache));
    await Promise.allSettled(copies.map(({ imagePath }) => files.delete(imagePath)));
  }
}

const prepared = <T>(step: () => Promise<T>) => inSession(() => whilePreparing(step));

/** Gives none when the user wants another picture after all. */
async function finished(items: PickedItem[]): Promise<PickedImage[]> {
  const images = await prepared(() => imagesOf(items));
  const [only] = images;
  if (!only || !items[0]?.isUnframed) return images;
  const frame = await framePicture(only);
  if (frame === wholePicture) return images;
  try {
    return frame ? [await prepared(() => redrawn(only, frame))] : [];
  } finally {
    void files.delete(only.path).catch(() => undefined);
  }
}

/** One picture that can't be opened refuses the whole pick. */
async function deliver(items: PickedItem[], { success, cancel }: ImageOptions) {
  if (!success) return;
  let images: PickedImage[];
  try {
    images = await finished(items);
  } catch (failure) {
    if (!(failure instanceof OutdatedAnswer)) Toast.error('无法打开这张图片，请选择其他图片');
    return;
  }
  if (images.length > 0) success(images);
  else cancel?.();
}

const purposeFile = draftFile<string>('picture-purpose');

/** What is picked after the login has ended is nobody's. The picker leaves the status bar as it likes. */
async function pick(open: () => Promise<PickedItem[]>, options: PickerOptions) {
  let items: PickedItem[];
  const endLoading = answersLate ? Toast.loading('正在处理', longestWait) : undefined;
  purposeFile.write(options.purpose ?? '');
  try {
    items = await inSession(open);
  } catch (failure) {
    if (failure instanceof PickFailure) Toast.error(`${options.isVideo ? '视频' : '图片'}获取失败，请重试`);
    setStatusBar('dark-content');
    options.cancel?.();
    return;
  } finally {
    endLoading?.();
    purposeFile.remove();
  }
  if (options.isVideo) options.success?.(items);
  else await deliver(items, options);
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

  /** Delivers what was picked when the system ended the app behind the picker, if `optionsFor` knows its purpose. */
  async takeUp(optionsFor: (purpose: string) => ImageOptions | undefined) {
    const options = optionsFor((await purposeFile.read()) ?? '');
    if (!options) return;
    purposeFile.remove();
    const items = await itemsPickedBeforeStart(options.isCrop).catch(() => []);
    if (items.length > 0) await deliver(items, options);
  },

  /** Lets the user choose between camera and album first. */
  chooseSource: (options: ImageOptions) =>
    chooseImage({
      options: ['相机拍摄', '从手机相册选择'],
      choose: (source) => void ImagePickerHelper.handlerPicker(source, options),
    }),
};
