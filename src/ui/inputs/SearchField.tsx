import { Image, StyleSheet, View, type StyleProp, type TextInputProps, type ViewStyle } from 'react-native';
import { search_icon } from '@/ui/images';
import { fieldPill } from './fieldPill';
import { StyledTextInput } from './StyledTextInput';

interface SearchFieldProps extends TextInputProps {
  /** Of the pill that holds icon and field. */
  containerStyle?: StyleProp<ViewStyle>;
}

/** A text to search by, which its cross empties. */
export const SearchField = ({ containerStyle, ...input }: SearchFieldProps) => (
  <View style={[fieldPill, containerStyle]}>
    <Image source={search_icon} style={styles.icon} />
    <StyledTextInput clearable {...input} containerStyle={styles.field} />
  </View>
);

const styles = StyleSheet.create({ icon: { marginRight: 10, width: 16, height: 16 }, field: { flex: 1 } });
