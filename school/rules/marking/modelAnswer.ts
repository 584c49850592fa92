import type { Answer } from '../../records/answers';
import type { School } from '../../school';

/** Without `model` the answer is one no longer. A picture that it doesn't show any more can't be fetched, either. */
export function setModel({ files }: Pick<School, 'files'>, answer: Answer, model?: Answer['model']) {
  if (answer.model && answer.model.path !== model?.path) files.remove(answer.model.path);
  answer.model = model;
}
