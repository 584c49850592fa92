import { Image, StyleSheet, Text, View } from 'react-native';
import { navigate } from '@/nav/navigation';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/SheetFrame';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { close } from '@/ui/images';
import { work_sources } from '@/ui/images/work';
import { column } from '@/ui/layout/column';

export const chooseTypeComponentName = 'ChooseType';

const sources = [
  { choice: 1, title: '单题拍照', picture: work_sources[2] },
  { choice: 2, title: '上传Pdf', picture: work_sources[1] },
] as const;

interface ChoosTypeProps extends PopupProps {
  /** Runs once the sheet has closed: 1 single questions, 2 a PDF. */
  submit: (choice: 1 | 2) => void;
}

/** Where new questions come from. */
const ChoosType = ({ submit, hide, hideThen }: ChoosTypeProps) => (
  <SheetFrame hide={hide} header={null}>
    <TouchableWithoutFeedback onPress={() => hideThen(() => navigate('Nofile'))}>
      <Text style={styles.help}>找不到文件?</Text>
    </TouchableWithoutFeedback>
    <View style={[column.form, styles.sources]}>
      {sources.map(({ choice, title, picture }) => (
        <TouchableWithoutFeedback key={choice} onPress={() => hideThen(() => submit(choice))}>
          <View style={styles.source}>
            <Image source={picture} style={styles.picture} />
            <Text style={styles.title}>{title}</Text>
          </View>
        </TouchableWithoutFeedback>
      ))}
    </View>
    <ButtonImage
      source={close}
      accessibilityLabel="取消"
      style={styles.cross}
      containerStyle={styles.close}
      onPress={hide}
    />
  </SheetFrame>
);

export const chooseType = defineSheet(chooseTypeComponentName, ChoosType);

const styles = StyleSheet.create({
  help: { alignSelf: 'flex-end', padding: 16, fontSize: 13, color: colors.primary },
  sources: { flexDirection: 'row', justifyContent: 'space-evenly' },
  source: { alignItems: 'center', gap: 10, padding: 12 },
  picture: { width: 56, height: 56 },
  title: { fontSize: 15, color: colors.text },
  close: { alignSelf: 'center', width: 64, height: 64 },
  cross: { width: 22, height: 22 },
});
