import { safeFileName } from '@/domain/text/text';
import { given, type GivenFile } from '@/platform/device/phone.web';
import { files, keepBlob } from './files.web';

export interface ChosenFile {
  path: string;
  name: string;
  type: string;
  size: number;
  /** By a test, which has no more to say about it. */
  isGiven: boolean;
}

let count = 0;

/** Copies into the cache folder, as a phone's picker does. */
async function keep(file: File): Promise<Omit<ChosenFile, 'isGiven'>> {
  const path = `${files.folders.cache}/picked/${Date.now()}_${++count}/${safeFileName(file.name)}`;
  await keepBlob(path, file);
  return { path, name: file.name, type: file.type, size: file.size };
}

function fileOf({ name, type, base64 }: GivenFile) {
  return new File([Uint8Array.from(atob(base64), (letter) => letter.charCodeAt(0))], name, { type });
}

function askUser(accept: string, multiple: boolean, camera: boolean): Promise<File[]> {
  return new Promise((choose) => {
    const input = Object.assign(document.createElement('input'), { type: 'file', accept, multiple, hidden: true });
    if (camera) input.setAttribute('capture', 'environment');
    input.onchange = input.oncancel = () => {
      choose([...(input.files ?? [])]);
      input.remove();
    };
    // Safari forgets one that stands in no page while the user is still choosing.
    document.body.append(input);
    input.click();
  });
}

interface Wish {
  /** The kinds of files, as a file input names them. */
  accept: string;
  limit?: number;
  camera?: boolean;
}

/** Files of the user's choice, or those that a test has given; none when the user chose nothing. */
export async function chooseFiles({ accept, limit = 1, camera = false }: Wish): Promise<ChosenFile[]> {
  const handed = given.files.shift()?.map(fileOf);
  const chosen = handed ?? (await askUser(accept, limit > 1, camera));
  const kept = await Promise.all(chosen.slice(0, limit).map(keep));
  return kept.map((file) => ({ ...file, isGiven: !!handed }));
}
