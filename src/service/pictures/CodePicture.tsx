import { StyleSheet, View } from 'react-native';
import { colors } from '@/ui/colors';
import { ListState, type ReadState } from '@/ui/lists/ListState';
import { WebImage } from '@/ui/pictures/WebImage';

interface CodePictureProps {
  uri?: string | null;
  /** The read that brings the address. */
  query: ReadState;
  label: string;
}

/** The card with a QR code that the school makes for handing out. */
export const CodePicture = ({ uri, query, label }: CodePictureProps) =>
  uri ? (
    <WebImage key={uri} uri={uri} resizeMode="contain" style={styles.card} accessibilityLabel={label} />
  ) : (
    <View style={[styles.card, styles.state]}>
      <ListState query={query} empty={null} style={styles.inside} />
    </View>
  );

const styles = StyleSheet.create({
  card: { width: 250, height: 388, borderRadius: 12, backgroundColor: colors.white },
  state: { justifyContent: 'center' },
  inside: { paddingTop: 0, width: '100%' },
});
