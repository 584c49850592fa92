import { useRoute, type RouteProp } from '@react-navigation/native';
import { useNavHeader } from '@/nav/useNavHeader';
import { colors } from '@/ui/colors';
import { WebDocument } from '@/ui/content/WebDocument';

/** A web page as a screen. */
export default function WebView() {
  const { title, uri } = useRoute<RouteProp<{ WebView: { title: string; uri: string } }>>().params;
  useNavHeader(title, colors.white);
  return <WebDocument uri={uri} />;
}
