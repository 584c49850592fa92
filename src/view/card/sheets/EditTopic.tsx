/*
 * One naming sheet serves two purposes: a question's number, or a section's name together with its
 * numeral. NameSheet looks after the text, this component holds only the numeral, and submit
 * receives both.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import { numbTitles } from '@/config/constants';
import { defineSheet, type PopupProps } from '@/popup/define';
import { NameSheet } from '@/popup/sheets/NameSheet';
import { ChipGrid } from '@/ui/chips/ChipGrid';
import { sheetStyles } from './sheetStyles';

export const editTopicModuleName = 'EditTopic';
export const editTopicNumbModuleName = 'EditTopicNumb';

interface EditTopicProps extends PopupProps {
  defaultValue?: string;
  /** The numeral chosen at first. */
  defaultTitle?: string;
  /**
   * Switches to the section form, with its own heading and the choice of numerals.
   */
  isTitle?: boolean;
  maxLength?: number;
  /**
   * The numeral comes along without isTitle too; it is then merely the initial one and can be
   * ignored.
   */
  submit: (text: string, numeral: string) => void;
}

/** Asks for a question's number, or for the name and numeral of a section. */
function EditTopic({ defaultValue, defaultTitle, isTitle, maxLength = 20, submit, ...popup }: EditTopicProps) {
  // An unknown or missing numeral falls back to the first. That happens for a section name without
  // '、', whose whole text arrives as defaultTitle.
  const [numeral, setNumeral] = useState(numbTitles.find((each) => each === defaultTitle) ?? numbTitles[0]!);
  return (
    <NameSheet
      {...popup}
      takesBlanks
      title={isTitle ? '修改名称' : '修改题号'}
      placeholder="请输入名称"
      name={defaultValue}
      maxLength={maxLength}
      submit={(text) => submit(text, numeral)}
    >
      {isTitle && (
        <>
          <Text style={sheetStyles.label}>修改大题号</Text>
          <ChipGrid
            items={numbTitles.map((name) => ({ name }))}
            isSelected={({ name }) => name === numeral}
            onPress={({ name }) => setNumeral(name)}
            rowCount={5}
          />
        </>
      )}
    </NameSheet>
  );
}

export const editTopic = defineSheet(editTopicModuleName, EditTopic);
/**
 * Same component under a second name, which Card uses for sections.
 */
export const editTopicNumb = defineSheet(editTopicNumbModuleName, EditTopic);
