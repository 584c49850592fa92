import { centred, pageWidth, type Sheet } from './sheet';

const title = '智能本封面';
const hint = '老师用笔点一下封面，之后的批改就记给这本的主人';

/** It names neither work nor student: anybody may fetch the picture of a page that belongs to no work. */
export const copyCover: Sheet = {
  title,
  texts: [centred('智能本', pageWidth / 2, 1300, 180, true), centred(hint, pageWidth / 2, 1560, 60)],
  paths: [],
  pictures: [],
  boxes: [],
};
