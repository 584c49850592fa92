/*
 * Prints four notebooks and fills some of them with handwriting for a teacher and several
 * students. `printBooks` has to run first, because `write` looks up the printed pages by book id.
 * `keep` joins the two halves of owning a book: the writing on its pages and the record of who has
 * it. The seed functions then put those records into folders, so a folder is made before the book
 * that goes into it.
 */
import { setPages } from '../drawings/setPages';
import { handwrite } from '../pens/handwriting';
import type { Folder, OwnBook } from '../records/books';
import { idOf, type Database } from '../records/database';
import { addOwnBook, pagesOfBook, printBook } from '../rules/notebooks/books';
import { clearWithHistory } from '../rules/notebooks/clearRecords';
import { addFolder, gatheringFolderOf } from '../rules/notebooks/folders';
import { studentId } from './classes';
import { organIds } from './organs';
import type { Stores } from './stores';
import { teacherId } from './teachers';
import { past } from './times';
import { seedWriting } from './writing';

/**
 * The names are more than labels: ids are made from them, and '学号本' is compared literally to set
 * `isNumberBook`. The first page ids lie at least ten apart while a book has 8 pages, so check
 * them before raising `pageCount`.
 */
const books = {
  课堂笔记: { firstPageId: 1101, heading: '今天学了什么', parts: ['重点与例题', '我的疑问'] },
  备课本: { firstPageId: 1111, heading: '教学设计', parts: ['教学目标与过程', '课后反思'] },
  数学练习本: { firstPageId: 1121, heading: '课堂练习', parts: ['解答', '订正'] },
  学号本: { firstPageId: 1191, heading: '作业', parts: ['解答', '订正'] },
};
type BookName = keyof typeof books;
const pageCount = 8;
/**
 * Matched to `parts` by place: 14 lines for the first part and 6 for the second. A third part
 * would get undefined.
 */
const linesOfParts = [14, 6];
const minute = 60_000;

/**
 * The same name gives the same id, so other seeds can reach a book without a search.
 */
export const bookId = (name: BookName) => idOf(`book ${name}`);

function printBooks(db: Database) {
  for (const name of Object.keys(books) as BookName[]) {
    const { firstPageId, heading, parts } = books[name];
    // Each round adds a heading and two numbered parts, so eight rounds make 24 rows.
    const rows = Array.from({ length: pageCount }).flatMap(() => [
      { is: 'heading' as const, number: '', html: heading },
      ...parts.map((html, place) => ({
        is: 'question' as const,
        id: '',
        number: String(place + 1),
        html,
        lines: linesOfParts[place],
      })),
    ]);
    printBook(
      db,
      { id: bookId(name), name, isNumberBook: name === '学号本' },
      setPages({ title: name, organ: '禾川学伴', rows }),
      firstPageId,
    );
  }
}

/** Writes the texts on the pages of their numbers, a minute apart and the last at `time`. */
function write({ db, strokes }: Stores, writerId: string, book: BookName, time: number, texts: Record<number, string>) {
  // A number in `texts` that has no page is passed over silently. The filter is also what makes
  // the `!` on the text below hold.
  const pages = pagesOfBook(db, bookId(book)).filter(({ pageNumber }) => pageNumber in texts);
  pages.forEach((page, place) =>
    seedWriting(strokes, writerId, page, time - (pages.length - 1 - place) * minute, () =>
      handwrite(writerId, texts[page.pageNumber]!, page.sheet.boxes[0]!.blanks),
    ),
  );
  // The pages go back to the caller because `seedFavourite` has to name the ones it clears.
  return pages;
}

/**
 * The last page written and the ownership record share the same `time`.
 */
function keep(stores: Stores, writerId: string, book: BookName, time: number, texts: Record<number, string>): OwnBook {
  write(stores, writerId, book, time, texts);
  return addOwnBook(stores.db, writerId, bookId(book), time);
}

const exercises = [
  '解：x² - 4x + 3 = 0\n(x - 1)(x - 3) = 0\n所以 x = 1 或 x = 3',
  '解：y = x² - 2x - 3\n= (x - 1)² - 4\n顶点是 (1, -4)',
  '解：设宽为 x 米\nx(x + 2) = 24\n答：宽为 4 米',
] as const;

/** About half of 35班 keep their exercise book in the folder; 陈晨 has not moved his there yet. */
function seedExerciseBooks(stores: Stores, source: Folder) {
  const { db } = stores;
  const [first, second, third] = exercises;
  const numbered = (number: number) => studentId(organIds.first, 35, number);
  // With no gathering folder found, `folderId` becomes undefined and the book stays outside any
  // folder.
  const gather = (own: OwnBook) => (own.folderId = gatheringFolderOf(db, own.ownerId, source)?.id);
  const pagesByNumber: Record<number, Record<number, string>> = {
    12: { 2: second, 3: third },
    13: { 1: first, 2: second },
  };
  // Stops at the first number without a student, so the class must be enrolled before this and its
  // numbers must have no gap.
  for (let number = 1; db.students.find(numbered(number)); number++) {
    // Numbers 12 and 13 have texts of their own, other even numbers get the first exercise on page
    // 1, and odd numbers get no book.
    const texts = pagesByNumber[number] ?? (number % 2 === 0 ? { 1: first } : undefined);
    // 张三 and 李四 wrote in theirs last of all, after the evening's homework.
    const time = past(1, pagesByNumber[number] ? 24 : 15) - number * minute;
    if (texts) gather(keep(stores, numbered(number), '数学练习本', time, texts));
  }
  gather(keep(stores, numbered(12), '课堂笔记', past(9, 10), { 8: '抛物线的开口由 a 决定\na > 0 时开口向上' }));
  // Number 7 is odd, so the loop has passed him over and this is his only exercise book. It isn't
  // gathered.
  keep(stores, numbered(7), '数学练习本', past(30, 15), { 1: first });
}

function seedFavourite(stores: Stores) {
  const { db } = stores;
  const ownerId = studentId(organIds.second, 21, 5);
  const folder = addFolder(db, { id: db.newId(), ownerId, name: '语文积累', kind: 'private', subjectId: '1' });
  // Uses `write` and not `keep`, so this round leaves writing but no ownership record. It is
  // cleared a day later, and the book kept after that starts with page 1.
  const cleared = write(stores, ownerId, '数学练习本', past(32, 19), { 2: '海内存知己\n天涯若比邻' });
  clearWithHistory(stores, ownerId, cleared, past(31, 19));
  const own = keep(stores, ownerId, '数学练习本', past(30, 19), { 1: '先天下之忧而忧\n后天下之乐而乐' });
  // No save follows, so this counts on `addOwnBook` handing back the stored record itself.
  Object.assign(own, { name: '好词好句', folderId: folder.id, isFavorite: true });
}

/** Books that belong to no work, and what some have written in them. */
export function seedBooks(stores: Stores) {
  const { db } = stores;
  const ownerId = teacherId('王芳');
  // Must come before the calls below, which all write on pages printed here.
  printBooks(db);
  keep(stores, ownerId, '备课本', past(2, 20), {
    1: '二次函数的图象与性质\n目标：会用描点法画图象\n重点：开口、对称轴、顶点',
    2: '例：y = x² - 2x - 3\n先配方，再找顶点\n练习：课本第 3 题',
  });
  addFolder(db, { id: db.newId(), ownerId, name: '教学资料', kind: 'private' });
  seedExerciseBooks(stores, addFolder(db, { id: db.newId(), ownerId, name: '数学课堂练习', kind: 'gathering' }, true));
  seedFavourite(stores);
}
