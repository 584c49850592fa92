import { files } from './files';

const ignore = () => undefined;

/**
 * What was typed or picked for something and isn't sent. It outlives the app, which small phones end behind their camera.
 * Like the photos beside it, it goes with a logout.
 */
export function draftFile<Draft>(name: string) {
  const path = `${files.folders.cache}/${name}`;
  return {
    /** Nothing if there is none. */
    read: () =>
      files
        .readText(path)
        .then((text) => JSON.parse(text) as Draft)
        .catch(ignore),
    write: (draft: Draft) => void files.write(path, JSON.stringify(draft)).catch(ignore),
    remove: () => void files.delete(path).catch(ignore),
  };
}
