/*
 * Lists or counts the notebooks of the signed-in account. The count covers every hwType, the list
 * just the one asked for.
 */
import type { BTHwDetail } from '@/domain/research/management';
import type { SignedInCall } from '../../calls/call';
import { teacher, type Endpoints } from '../endpoint';

const ownNotebooks = ({ hwType }: { hwType?: number }, { db, account }: SignedInCall): BTHwDetail[] =>
  db.notebooks.of(account.id).flatMap(({ bookId, createTime }) => {
    // The type stands on the book, not on the notebook. Without hwType in the request, only books
    // that have none are listed.
    const book = db.books.get(bookId);
    return book.hwType === hwType ? { hwId: bookId, name: book.name, createTime, userOrStudentId: account.id } : [];
  });

export const researchNotebooks: Endpoints = {
  '/qbms/userHwRest/queryOwnBTHwCounts': teacher((_, { db, account }) => db.notebooks.of(account.id).length),
  '/qbms/userHwRest/queryOwnBTHwDetails': teacher(ownNotebooks),
};
