/*
 * Lets the user pick photos or videos through the browser's file chooser, whose files are reshaped
 * into picked items; hostModule gets this picker under its name.
 */
import { chooseFiles } from './chooseFiles.web';
import { hostModule } from './host';
import type { PhotoPicker, PickedItem } from './photoPicker';

async function pick(wish: Parameters<typeof chooseFiles>[0]): Promise<PickedItem[]> {
  const chosen = await chooseFiles(wish);
  // An empty choice rejects, so a caller that gets a list has at least one item.
  if (!chosen.length) throw new Error('Nothing picked');
  return chosen.map(({ path, name, type, size }) => ({ imagePath: path, imageName: name, mimeType: type, size }));
}

const ours: PhotoPicker = {
  openCamera: ({ editable }) => pick({ accept: 'image/*', camera: true, editable }),
  openGallery: ({ selectionLimit: limit, mediaType, editable }) =>
    mediaType === 'video' ? pick({ accept: 'video/*', limit }) : pick({ accept: 'image/*', limit, editable }),
};

export const photoPicker = hostModule('PhotoPicker', ours);
