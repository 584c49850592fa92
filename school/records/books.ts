import { GroupedTable, Table } from './table';

/** A printed book, the same for all who write in it; its id is the apps' `hwId`, and its pages name it. */
export interface Book {
  id: string;
  name: string;
  /** Its pages are bound to students by their codes. */
  isNumberBook?: boolean;
  /** Of a form: the kind of research record that it is made for. */
  hwType?: number;
  /** Of a form: the pages that one record takes. */
  ocUseCount?: number;
}

/** Its owner, as that of a notebook, is a teacher or a student, never a parent's account. */
export interface Folder {
  id: string;
  /** What its notebooks are asked for by. */
  hwcId: string;
  ownerId: string;
  name: string;
  kind: 'system' | 'gathering' | 'private';
  subjectId?: string;
  /** On the home page. */
  isShown: boolean;
  /** Of a student's gathering folder: the teacher's, which it follows. */
  sourceId?: string;
}

/** What one writer has made of a book. */
export interface OwnBook {
  id: string;
  ownerId: string;
  bookId: string;
  name: string;
  /** None: it lies loose. */
  folderId?: string;
  isFavorite: boolean;
  /** Of the last stroke. */
  updateTime: number;
}

const tableByOwner = <T extends { id: string; ownerId: string }>() => new GroupedTable<T>(({ ownerId }) => ownerId);

export const bookTables = () => ({
  books: new Table<Book>(),
  folders: tableByOwner<Folder>(),
  ownBooks: tableByOwner<OwnBook>(),
});
