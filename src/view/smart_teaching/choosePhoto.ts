import type { FilePart } from '@/platform/net/multipart';
import { ImagePickerHelper } from '@/service/pictures/imagePicker';

/** One picture from the camera or the album, as the part of a form. */
export const choosePhoto = (take: (file: FilePart) => void) =>
  ImagePickerHelper.chooseSource({
    isCrop: true,
    success: ([image]) => image && take({ uri: image.path, name: image.name, type: image.mime }),
  });
