/*
 * Lets the user choose files in the browser and turns them into picked items. Camera and gallery
 * both go through pick(), which differs only by the wish it hands to chooseFiles(); itemOf() then
 * builds each item, and for a video waits until its length is known.
 */
import { chooseFiles, type ChosenFile } from '@/platform/files/chooseFiles.web';
import { files } from '@/platform/files/files';
import { hostModule } from '@/platform/host';
import type { PhotoPicker, PickedItem } from './photoPicker';
import { videoFields } from './videoFields';

/** Length of a video in milliseconds; 0 when the browser can't read it. */
async function lengthOf(path: string): Promise<number> {
  const video = Object.assign(document.createElement('video'), { preload: 'metadata', src: await files.address(path) });
  return new Promise((found) => {
    video.onloadedmetadata = () => found(Math.round(video.duration * 1000));
    video.onerror = () => found(0);
  });
}

async function itemOf({ path, name, type, size, isGiven }: ChosenFile, editable?: boolean): Promise<PickedItem> {
  // Asks for framing only where the caller allows editing and the file isn't marked as given.
  const item = { imagePath: path, imageName: name, mimeType: type, size, isUnframed: editable && !isGiven };
  return type.startsWith('video/') ? { ...item, ...videoFields(path, await lengthOf(path)) } : item;
}

async function pick(wish: Parameters<typeof chooseFiles>[0], editable?: boolean): Promise<PickedItem[]> {
  const chosen = await chooseFiles(wish);
  // A plain Error, not a PickFailure, stands for leaving without a choice.
  if (!chosen.length) throw new Error('Nothing picked');
  return Promise.all(chosen.map((file) => itemOf(file, editable)));
}

export const answersLate = false;

const ours: PhotoPicker = {
  openCamera: ({ editable }) => pick({ accept: 'image/*', camera: true }, editable),
  // Only a single picture can be framed: with a limit of 3 `editable` becomes false, and for
  // videos it isn't passed on.
  openGallery: ({ selectionLimit: limit = 1, mediaType, editable }) =>
    mediaType === 'video'
      ? pick({ accept: 'video/*', limit })
      : pick({ accept: 'image/*', limit }, editable && limit === 1),
};

/** A browser keeps the page behind its camera. */
export const itemsPickedBeforeStart = async (_editable?: boolean): Promise<PickedItem[]> => [];

export const photoPicker = hostModule('PhotoPicker', ours);
