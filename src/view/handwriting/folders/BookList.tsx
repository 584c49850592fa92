/*
 * Takes title, folder id and menu flag from the route; BookListChild does the rest.
 */
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { BookListChild } from '@/view/handwriting/lists/BookListChild';

export default function BookList() {
  const { title, hwcId, hideMenu } = useParams('BookList');
  useNavHeader(title);
  return <BookListChild hwcId={hwcId} hideMenu={hideMenu} />;
}
