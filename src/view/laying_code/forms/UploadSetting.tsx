/*
 * Asks for the name, kind and sheet count of a document and uploads it through the submit that the
 * opener passes in. Confirming first asks the server whether the name is taken, and the sheet
 * hides after the upload has succeeded. The choices live in local state: the kind as an index into
 * kinds, the count as the string id of its chip.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet, Text, View } from 'react-native';
import { useCheckOwnHandwritingNameMutation } from '@/api/laying/formDocuments';
import { sheetCounts } from '@/domain/laying/files';
import { defineSheet, type PopupProps } from '@/popup/define';
import { ChipsRow, SettingRow } from '@/popup/rows/SettingRow';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { Toast } from '@/popup/Toast';
import { useIsOpen } from '@/popup/useIsOpen';
import { colors } from '@/ui/colors';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { column } from '@/ui/layout/column';

export const uploadSettingComponentName = 'UploadSetting';

interface UploadSettingProps extends PopupProps {
  /** At least one. */
  kinds: { name: string; hwType?: number }[];
  /** Uploads the document; the sheet stays when that fails. */
  submit: (settings: { simpleName: string; type?: number; ocUseCount: number }) => Promise<unknown>;
}

/**
 * Chips are identified by strings, so a count of 1 becomes '1' here, and Number turns it back on
 * upload.
 */
const counts = sheetCounts.map((count) => ({ id: String(count), name: String(count) }));

/** Name, kind and size of a form that is about to be uploaded. */
function UploadSetting({ kinds, submit, hide }: UploadSettingProps) {
  const [simpleName, setName] = useState('');
  const [place, setPlace] = useState(0);
  const [count, setCount] = useState('1');
  const isOpen = useIsOpen();
  // Holds because kinds has an entry 0 and later places come from chips made of the same list.
  const kind = kinds[place]!;

  async function upload() {
    const isTaken = (await useCheckOwnHandwritingNameMutation.send({ simpleName })) === 1;
    // The sheet may have been closed during the name check; then nothing is uploaded and no
    // message appears.
    if (!isOpen.current) return;
    if (isTaken) return Toast.error('文件名称已存在');
    Keyboard.dismiss();
    // Untouched chips send kinds[0].hwType and an ocUseCount of 1. A rejection skips the hide
    // below, so the entries remain.
    await submit({ simpleName, type: kind.hwType, ocUseCount: Number(count) });
    hide();
  }

  return (
    <SheetFrame title="上传铺码文件" hide={hide} confirm={{ enabled: simpleName !== '', onPress: upload }}>
      <View style={[column.form, styles.rows]}>
        <SettingRow title="名称">
          <StyledTextInput value={simpleName} onChangeText={setName} placeholder="请输入文件名称" style={styles.name} />
        </SettingRow>
        <ChipsRow
          title="类型"
          items={kinds.map(({ name }, index) => ({ id: String(index), name }))}
          id={String(place)}
          onChange={(_, index) => setPlace(index)}
        />
        <ChipsRow title="模板张数" items={counts} id={count} onChange={setCount} />
        <Text style={styles.hint}>一次{kind.name}所需要的张数</Text>
      </View>
    </SheetFrame>
  );
}

export const openUploadSetting = defineSheet(uploadSettingComponentName, UploadSetting);

const styles = StyleSheet.create({
  rows: { paddingBottom: 24 },
  name: { flex: 1, height: '100%' },
  hint: { marginLeft: 96, fontSize: 12, color: colors.hint },
});
