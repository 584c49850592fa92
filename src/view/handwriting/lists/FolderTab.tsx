import { isGathering, type userHwcDomain } from '@/domain/notebooks/folder';
import { BookListChild } from './BookListChild';
import { SyncStudentDetailChild, type ClassChoice } from './SyncStudentDetailChild';

/** A folder as a tab of a home page. */
export const FolderTab = ({ folder, ...classChoice }: ClassChoice & { folder: userHwcDomain }) =>
  isGathering(folder) ? (
    <SyncStudentDetailChild key={folder.id} id={folder.id} {...classChoice} />
  ) : (
    <BookListChild key={folder.id} hwcId={folder.hwcId} hideMenu />
  );
