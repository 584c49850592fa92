import type { BTHwDetail } from '@/domain/research/management';
import { teacher, type Endpoints, type SignedInCall } from '../../server/endpoint';

const ownNotebooks = ({ hwType }: { hwType?: number }, { db, account }: SignedInCall): BTHwDetail[] =>
  db.notebooks.of(account.id).flatMap(({ bookId, createTime }) => {
    const book = db.books.get(bookId);
    return book.hwType === hwType ? { hwId: bookId, name: book.name, createTime, userOrStudentId: account.id } : [];
  });

export const researchNotebooks: Endpoints = {
  '/qbms/userHwRest/queryOwnBTHwCounts': teacher((_, { db, account }) => db.notebooks.of(account.id).length),
  '/qbms/userHwRest/queryOwnBTHwDetails': teacher(ownNotebooks),
};
