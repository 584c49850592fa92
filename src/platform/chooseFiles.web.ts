import { files, keepBlob } from './files.web';
import { given, type GivenFile } from './phone.web';

export interface ChosenFile {
  path: string;
  name: string;
  type: string;
  size: number;
}

let count = 0;

/** Copies into the cache folder, as a phone's picker does. */
async function keep(file: File): Promise<ChosenFile> {
  const path = `${files.folders.cache}/picked/${Date.now()}_${++count}/${file.name.replace(/[/\\]/g, '_')}`;
  await keepBlob(path, file);
  return { path, name: file.name, type: file.type, size: file.size };
}

function fileOf({ name, type, base64 }: GivenFile) {
  return new File([Uint8Array.from(atob(base64), (letter) => letter.charCodeAt(0))], name, { type });
}

function askUser(accept: string, multiple: boolean, camera: boolean): Promise<File[]> {
  return new Promise((choose) => {
    const input = Object.assign(document.createElement('input'), { type: 'file', accept, multiple });
    if (camera) input.setAttribute('capture', 'environment');
    input.onchange = () => choose([...(input.files ?? [])]);
    input.oncancel = () => choose([]);
    input.click();
  });
}

/** Files of the kinds that `accept` names (as a file input does); none when the user chose nothing. */
export async function chooseFiles(accept: string, limit = 1, camera = false): Promise<ChosenFile[]> {
  const chosen = given.files.shift()?.map(fileOf) ?? (await askUser(accept, limit > 1, camera));
  return Promise.all(chosen.slice(0, limit).map(keep));
}
