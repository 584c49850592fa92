import { pagePixelsPerMillimetre } from '@/domain/pens/maskPage';
import type { EditedItem, ScoreItemDomain } from './appraisal';
import type { CommentBox, RecordPage } from './openCourse';

export const pageWithBoxes = (pages: RecordPage[]) => pages.find(({ marks }) => marks);

export const boxesFromTop = ({ marks = [] }: RecordPage) => [...marks].sort((a, b) => a.topy - b.topy);

/** Left, top, right and bottom. */
export const inMillimetres = ({ topx, topy, bottomx, bottomy }: CommentBox) =>
  [topx, topy, bottomx, bottomy].map((length) => length / pagePixelsPerMillimetre) as [number, number, number, number];

/** Where the box lies in a picture of its page. */
export function areaInPicture(box: CommentBox, page: RecordPage, picture: { width: number; height: number }) {
  const across = picture.width / (page.width ?? picture.width);
  const down = picture.height / (page.height ?? picture.height);
  return {
    x: box.topx * across,
    y: box.topy * down,
    width: Math.abs(box.topx - box.bottomx) * across,
    height: Math.abs(box.topy - box.bottomy) * down,
  };
}

export const isPictureComment = (html = '') => html.startsWith('<p><img');

/** One that was saved empty counts as saved, or a deleted picture would come back. */
export const isUnsaved = (comment: ScoreItemDomain) => comment.userScoreItemDomain?.appraiserContent == null;

/** The comments that get a picture: the first takes the first, and so on. */
export const withPictures = (comments: EditedItem[], pictures: string[]): EditedItem[] =>
  comments
    .slice(0, pictures.length)
    .map((comment, place) => ({ ...comment, content: `<p><img src='data:image/png;base64,${pictures[place]}'></p>` }));
