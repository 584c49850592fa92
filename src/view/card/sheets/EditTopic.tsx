import { useState } from 'react';
import { Keyboard, ScrollView, Text } from 'react-native';
import { numbTitles } from '@/config/constants';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/SheetFrame';
import { Toast } from '@/popup/Toast';
import { ChipGrid } from '@/ui/chips/ChipGrid';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { column, useColumnWidth } from '@/ui/layout/column';
import { sheetStyles } from './sheetStyles';

export const editTopicModuleName = 'EditTopic';
export const editTopicNumbModuleName = 'EditTopicNumb';

interface EditTopicProps extends PopupProps {
  defaultValue?: string;
  /** The numeral chosen at first. */
  defaultTitle?: string;
  isTitle?: boolean;
  maxLength?: number;
  submit: (text: string, numeral: string) => void;
}

/** Asks for a question's number, or for the name and numeral of a section. */
function EditTopic({ defaultValue, defaultTitle, isTitle, maxLength = 20, submit, hide, hideThen }: EditTopicProps) {
  const [text, setText] = useState(defaultValue ?? '');
  const [numeral, setNumeral] = useState(numbTitles.find((each) => each === defaultTitle) ?? numbTitles[0]!);
  const width = useColumnWidth('form');
  function save() {
    if (!text) return Toast.error('请输入名称');
    Keyboard.dismiss();
    hideThen(() => submit(text, numeral));
  }
  return (
    <SheetFrame hide={hide} confirm={{ onPress: save }}>
      <ScrollView contentContainerStyle={column.form} keyboardShouldPersistTaps="handled">
        <Text style={sheetStyles.label}>{isTitle ? '修改名称' : '修改题号'}</Text>
        <StyledTextInput
          value={text}
          onChangeText={setText}
          placeholder="请输入名称"
          maxLength={maxLength}
          style={[sheetStyles.field, sheetStyles.inset]}
        />
        {isTitle && (
          <>
            <Text style={sheetStyles.label}>修改大题号</Text>
            <ChipGrid
              items={numbTitles.map((name) => ({ name }))}
              isSelected={({ name }) => name === numeral}
              onPress={({ name }) => setNumeral(name)}
              maxWidth={width}
              rowCount={5}
            />
          </>
        )}
      </ScrollView>
    </SheetFrame>
  );
}

export const editTopic = defineSheet(editTopicModuleName, EditTopic);
export const editTopicNumb = defineSheet(editTopicNumbModuleName, EditTopic);
