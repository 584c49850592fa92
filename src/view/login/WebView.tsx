/*
 * Shows the page at the route's uri under a white header with the title from the same params.
 */
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { colors } from '@/ui/colors';
import { WebDocument } from '@/ui/content/WebDocument';

/** A web page as a screen. */
export default function WebView() {
  const { title, uri } = useParams('WebView');
  useNavHeader(title, colors.white);
  return <WebDocument uri={uri} />;
}
