import { toggled } from '@/domain/toggled';
import { confirm } from '@/popup/confirm';

/** As `toggled`, but with a question the id is added only when the user agrees. */
export const toggledAfterAsking = async (ids: string[], id: string, question: string | false) =>
  !question || ids.includes(id) || (await confirm({ title: question })) ? toggled(ids, id) : ids;
