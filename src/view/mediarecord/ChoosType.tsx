/*
 * Defines a sheet that offers two sources for questions and passes the chosen value to submit. A
 * help link above them closes the sheet before it opens its own screen.
 */
import { StyleSheet } from 'react-native';
import { navigate } from '@/nav/navigation';
import { ChoosOnlineType } from '@/popup/choosers/ChoosOnlineType';
import { defineSheet, type PopupProps } from '@/popup/define';
import { TextButton } from '@/ui/buttons/TextButton';
import { work_sources } from '@/ui/images/work';

export const chooseTypeComponentName = 'ChooseType';

/**
 * These values are what submit receives, so the cast to 1 | 2 below holds only while the list has
 * no others.
 */
const sources = [
  { value: 1, name: '单题拍照', icon: work_sources[2] },
  { value: 2, name: '上传Pdf', icon: work_sources[1] },
];

interface ChoosTypeProps extends PopupProps {
  /** Runs once the sheet has closed: 1 single questions, 2 a PDF. */
  submit: (choice: 1 | 2) => void;
}

/** Where new questions come from. */
function ChoosType({ submit, ...popup }: ChoosTypeProps) {
  const help = (
    <TextButton title="找不到文件?" onPress={() => popup.hideThen(() => navigate('Nofile'))} style={styles.help} />
  );
  return <ChoosOnlineType {...popup} header={help} titles={sources} submit={(choice) => submit(choice as 1 | 2)} />;
}

export const chooseType = defineSheet(chooseTypeComponentName, ChoosType);

/**
 * The negative margin draws the choices up under the link, and zIndex keeps the link on top of
 * them.
 */
const styles = StyleSheet.create({ help: { alignSelf: 'flex-end', padding: 16, marginBottom: -24, zIndex: 1 } });
