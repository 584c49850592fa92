import { useOwnUserHwDetails } from '@/api/notebooks/notebooks';
import { NotebookList } from './NotebookList';

/** The notebooks of one of the user's folders. */
export const BookListChild = ({ hwcId, hideMenu }: { hwcId: string; hideMenu?: boolean }) => (
  <NotebookList query={useOwnUserHwDetails({ hwcId })} hideMenu={hideMenu} />
);
