/*
 * Picks one document through `chooseFiles`; the path of the copy kept there serves as its `uri`.
 */
import { chooseFiles } from './chooseFiles.web';
import type { PickedDocument } from './documentPicker';

export async function pickDocument(kinds: readonly string[]): Promise<PickedDocument | undefined> {
  const [chosen] = await chooseFiles({ accept: kinds.join(',') });
  return chosen && { uri: chosen.path, name: chosen.name, type: chosen.type, size: chosen.size };
}
