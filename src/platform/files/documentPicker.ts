/*
 * Lets the user pick a document in the system's picker and fills in what the picker leaves out.
 */
import * as DocumentPicker from 'expo-document-picker';
import { mimeType } from '@/domain/text/mimeType';
import { files } from './files';

export interface PickedDocument {
  uri: string;
  name: string;
  type: string;
  size: number;
}

/** One document of the given MIME types; nothing when the user leaves. */
export async function pickDocument(kinds: readonly string[]): Promise<PickedDocument | undefined> {
  // The copy in the cache is what lets `files` read the document straight away.
  const { assets } = await DocumentPicker.getDocumentAsync({ type: [...kinds], copyToCacheDirectory: true });
  const asset = assets?.[0];
  if (!asset) return undefined;
  const { uri, name } = asset;
  // A missing type is derived from the name.
  return { uri, name, type: asset.mimeType ?? mimeType(name), size: asset.size ?? (await files.size(uri)) };
}
