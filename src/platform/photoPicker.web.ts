import { chooseFiles } from './chooseFiles.web';
import type { PhotoPicker, PickedItem } from './photoPicker';
import { hostModule } from './host';

async function pick(kind: string, limit: number, camera: boolean): Promise<PickedItem[]> {
  const chosen = await chooseFiles(kind, limit, camera);
  if (!chosen.length) throw new Error('Nothing picked');
  return chosen.map(({ path, name, type, size }) => ({ imagePath: path, imageName: name, mimeType: type, size }));
}

const ours: PhotoPicker = {
  openCamera: () => pick('image/*', 1, true),
  openGallery: ({ selectionLimit = 1, mediaType }) =>
    pick(mediaType === 'video' ? 'video/*' : 'image/*', selectionLimit, false),
};

export const photoPicker = hostModule('PhotoPicker', ours);
