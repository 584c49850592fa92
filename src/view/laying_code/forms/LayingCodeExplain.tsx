/*
 * Shows a dialog with the rules for documents to be laid, beside a small sample picture. A tap on
 * the picture opens the larger sample from ExampleImage, while the submit button does no more than
 * hide the dialog.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { DialogBox } from '@/popup/alerts/DialogBox';
import { defineAlert, type PopupProps } from '@/popup/define';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { example_form } from '@/ui/images/work';
import { showExample } from './ExampleImage';

export const layingCodeExplainComponentName = 'LayingCodeExplain';

/** What a document must be like to become a form. */
const LayingCodeExplain = ({ hide }: PopupProps) => (
  <DialogBox title="铺码说明" hide={hide} cancel={null} submitTitle="我知道了" submit={hide}>
    <View style={styles.body}>
      <Text style={styles.rules}>{'1.请上传docx格式的文档；\n2.请按照表格格式制作文档；'}</Text>
      <TouchableWithoutFeedback onPress={() => showExample()}>
        <View style={styles.link}>
          <Image source={example_form} style={styles.thumbnail} />
          <Text style={styles.linkText}>示例</Text>
        </View>
      </TouchableWithoutFeedback>
    </View>
  </DialogBox>
);

/**
 * Can be called without arguments, as the component takes nothing but the popup's own hide.
 */
export const explainLayingCode = defineAlert(layingCodeExplainComponentName, LayingCodeExplain);

/**
 * The rules take the width that the 44 wide link leaves; their two lines of 28 make a block 56
 * high, centred beside the thumbnail and its label.
 */
const styles = StyleSheet.create({
  body: { paddingHorizontal: 20, paddingTop: 8, flexDirection: 'row', alignItems: 'center' },
  rules: { flex: 1, fontSize: 14, lineHeight: 28, color: colors.secondary },
  link: { width: 44, alignItems: 'center', gap: 2 },
  thumbnail: { width: 28, height: 40, borderWidth: 1, borderColor: colors.primary, borderRadius: 2 },
  linkText: { fontSize: 13, color: colors.primary },
});
