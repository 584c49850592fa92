/*
 * Collects the settings for laying the pattern on a work and sends them as a task. Use, page type,
 * content mode and colour are stored on the device; mode, class, copies and indexing start afresh
 * with each sheet. Each render gathers them in choices, from which sectionsShown decides what is
 * drawn, choicesRefusal whether submit goes on, and maskRequest what is sent. The classes come
 * from a query of their own, and only the per-student mode waits for them.
 */
import { useState, type ReactNode } from 'react';
import { Keyboard, StyleSheet, Text, View } from 'react-native';
import { codeOf } from '@/api/core/envelope';
import { useLatestAsk } from '@/api/core/useLatestAsk';
import { useAppQbrToMaskMutation } from '@/api/laying/tasks';
import { fetchClassLinks, useShowPublishClasses } from '@/api/works/publishClasses';
import {
  choicesRefusal,
  ContentMode,
  copiesText,
  LayingMode,
  maskRequest,
  PageType,
  sectionsShown,
  type MaskChoices,
} from '@/domain/laying/settings';
import { taskRunningCode } from '@/domain/longTask';
import type { WorkKeys } from '@/domain/works/publishing';
import { useStoredNumber } from '@/platform/storage/storage';
import type { PopupProps } from '@/popup/define';
import { ChoiceRow, SettingRow, yesOrNo, type Choices } from '@/popup/rows/SettingRow';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { Toast } from '@/popup/Toast';
import { ClassChips } from '@/service/publishing/ClassChips';
import { colors } from '@/ui/colors';
import { NumberSentence } from '@/ui/inputs/NumberSentence';
import { column } from '@/ui/layout/column';
import { Brought, FormScroll } from '@/ui/layout/FormScroll';
import { PopChoiseItem } from '@/ui/rows/PopChoiseItem';
import { MaskPlateType } from './MaskPlateType';
import { MaskSettingSwitch } from './MaskSettingSwitch';

interface MaskSettingProps extends PopupProps {
  id: string;
  params?: WorkKeys;
}

const contentModes: Choices['choices'] = [
  ['题卡合一', ContentMode.together],
  ['题卡分离', ContentMode.separateCard],
];
/**
 * The values are those of isChangeColor: 1 is black and white, and 0, also the default, is colour.
 */
const printModes: Choices['choices'] = [
  ['黑白打印', 1],
  ['彩色打印', 0],
];

/** How the dot pattern is to be laid on a work. */
export default function MaskSetting1({ id, params = {}, hide }: MaskSettingProps) {
  // Without params the id doubles as qbId, and isQbOrQbr is 2. The class reads go by qbId, whereas
  // the request in submit goes by id.
  const { qbId = id, isQbOrQbr = 2, periodId } = params;
  const links = useShowPublishClasses(qbId, isQbOrQbr, periodId, 0);
  const [use = 0, setUse] = useStoredNumber('is_special_for_topic');
  const [wordPageType = PageType.portrait, setPageType] = useStoredNumber('mask_setting_word_page_type');
  const [contentMode = ContentMode.together, setContentMode] = useStoredNumber('is_use_last_file_to_mask_1');
  const [isChangeColor = 0, setIsChangeColor] = useStoredNumber('is_change_color');
  // A single copy needs no class, so this default holds before the classes have arrived.
  const [mode, setMode] = useState(LayingMode.single);
  const askForMode = useLatestAsk();
  const [picked, setPicked] = useState<string>();
  // Kept as text for the input; copiesText goes over each change before it is stored here.
  const [copies, setCopies] = useState('1');
  const [isAutoMark, setIsAutoMark] = useState(0);

  const classes = links.map(({ classId, className = '' }) => ({ id: classId, name: className }));
  // Derived on each render, so it can't name a class that has left the list. With classes 35 and
  // 36 and no pick it is 35, after a tap on the other it is 36, and with no classes it is
  // undefined.
  const classId = (classes.find((each) => each.id === picked) ?? classes[0])?.id;
  const isLecturing = use === 1;
  // prettier-ignore
  const choices: MaskChoices = { isLecturing, wordPageType, contentMode, isChangeColor, mode, classId, copies, isAutoMark };
  // Hiding a section clears nothing: its value stays in choices and shows again when the section
  // returns.
  const shown = sectionsShown(choices);

  // Outside lecturing only the portrait tile is offered. A landscape choice left over from
  // lecturing would otherwise stay in force with no tile to show it.
  function changeUse(next: number) {
    setUse(next);
    if (next === 0) setPageType(PageType.portrait);
  }
  async function chooseMode(next: LayingMode) {
    // Asked first for each mode, even those that need no read, because each call makes the earlier
    // ones outdated. A per-student tap still waiting for its classes thus gives way to a later tap
    // on another mode.
    const isWanted = askForMode();
    if (next === LayingMode.perStudent && !classId) {
      // That no class is known may mean that the read is late or has failed.
      const published = await fetchClassLinks({ qbId, isQbOrQbr, periodId }).catch(() => undefined);
      // A failed read or an outdated tap leaves the mode as it was, without a message from here.
      // Only an answer that really holds no classes tells the user to publish first.
      if (!published || !isWanted()) return;
      if (published.length === 0) return Toast.error('您还没有发布班级哦，请先去发布班级');
    }
    setMode(next);
  }
  // A refusal returns before the keyboard is dismissed, so the user can go on typing. As hide and
  // leaveForTask are two arms of one then, the second sees failures of the sending but not of
  // hide.
  function submit() {
    const refusal = choicesRefusal(choices);
    if (refusal) return Toast.error(refusal);
    Keyboard.dismiss();
    return useAppQbrToMaskMutation.send(maskRequest(id, isQbOrQbr, choices)).then(hide, leaveForTask);
  }

  /** The refusal of a second task leads to the running one. */
  function leaveForTask(failure: unknown) {
    // Both codes are compared as text. On another failure the sheet stays open with its choices,
    // ready for a second try.
    if (codeOf(failure) === String(taskRunningCode)) hide();
  }

  // Called as a plain function. As a component defined in here it would be a new type on each
  // render, and React would remount the rows, so that the copies field would lose its focus while
  // typing. The details are mounted only under the chosen mode.
  const modeRow = (title: string, value: LayingMode, details?: ReactNode) => (
    <>
      <PopChoiseItem
        title={title}
        isSelected={mode === value}
        onPress={() => void chooseMode(value)}
        containerStyle={styles.mode}
      />
      <Brought by={mode === value}>{mode === value && details}</Brought>
    </>
  );
  // Confirm has no enabled condition, because submit itself tells in a toast what stands in the
  // way.
  return (
    <SheetFrame title="铺码设置" hide={hide} confirm={{ onPress: submit }} style={styles.sheet}>
      <FormScroll contentContainerStyle={column.form} keyboardShouldPersistTaps="handled">
        <MaskSettingSwitch value={use} onChange={changeUse} />
        <View style={styles.section}>
          <SettingRow title="选择板式" />
          {(isLecturing ? [PageType.landscape, PageType.portrait] : [PageType.portrait]).map((type) => (
            <MaskPlateType key={type} type={type} isSelected={type === wordPageType} onPress={setPageType} />
          ))}
        </View>
        {shown.modes && (
          <>
            <ChoiceRow title="内容模式" choices={contentModes} value={contentMode} onChange={setContentMode} />
            <View style={styles.section}>
              <SettingRow title="铺码模式" />
              <View style={styles.modes}>
                {modeRow(
                  '每学生一份',
                  LayingMode.perStudent,
                  <ClassChips classes={classes} chosen={classId ? [classId] : []} onPress={setPicked} rowCount={4} />,
                )}
                {modeRow(
                  '按班铺码',
                  LayingMode.copies,
                  <>
                    <NumberSentence
                      before="生成"
                      after="份"
                      label="份数"
                      value={copies}
                      maxLength={2}
                      onChangeText={(typed) => setCopies(copiesText(typed))}
                    />
                    <Text style={styles.note}>*作业生成以后，需要班级管理，选择班级进行绑定智能本</Text>
                  </>,
                )}
                {modeRow('只生成一份', LayingMode.single)}
              </View>
            </View>
          </>
        )}
        {shown.print && (
          <ChoiceRow title="打印模式" choices={printModes} value={isChangeColor} onChange={setIsChangeColor} />
        )}
        {shown.indexing && <ChoiceRow title="自动标引" choices={yesOrNo} value={isAutoMark} onChange={setIsAutoMark} />}
      </FormScroll>
    </SheetFrame>
  );
}

/**
 * The fixed height keeps the sheet's size while sections come and go; what doesn't fit scrolls.
 */
const styles = StyleSheet.create({
  sheet: { height: 620 },
  section: { flexDirection: 'row', alignItems: 'flex-start' },
  // Takes back the title row's padding, so that all choices of the sheet begin on one line.
  modes: { flex: 1, marginLeft: -16, paddingTop: 4, paddingRight: 12 },
  mode: { minHeight: 40 },
  note: { marginVertical: 6, fontSize: 12, color: colors.danger },
});
