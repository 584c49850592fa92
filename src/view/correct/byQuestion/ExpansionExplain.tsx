/*
 * Builds a dialog that explains, in three sentences and a picture, how writing with the pen is
 * placed. Passed through `defineAlert`, it is opened by calling `explainExpansion`, as
 * `usePlacement` does; closing it and confirming it both run the same `hide`.
 */
import { Image, ScrollView, StyleSheet, Text } from 'react-native';
import { DialogBox } from '@/popup/alerts/DialogBox';
import { defineAlert, type PopupProps } from '@/popup/define';
import { colors } from '@/ui/colors';
import { explain } from '@/ui/images/correct';

/**
 * Each text is also its React key below, so no two may be equal.
 */
const lines = [
  '1、单击红色按钮可切换原版/拼接模式。',
  '2、原版覆盖模式需在同试卷下进行书写。',
  '3、拼接扩容模式下确定起点以后只允许在起点的右边以及下方进行作答，如下图“可书写区”',
];

const ExpansionExplain = ({ hide }: PopupProps) => (
  <DialogBox title="智能笔在线点评说明：" hide={hide} cancel={null} submitTitle="我知道了" submit={hide}>
    <ScrollView contentContainerStyle={styles.body}>
      {lines.map((line) => (
        <Text key={line} style={styles.line}>
          {line}
        </Text>
      ))}
      <Image source={explain} style={styles.picture} />
    </ScrollView>
  </DialogBox>
);

export const expansionExplainComponentName = 'ExpansionExplain';
export const explainExpansion = defineAlert(expansionExplainComponentName, ExpansionExplain);

const styles = StyleSheet.create({
  body: { paddingHorizontal: 16, gap: 6 },
  line: { fontSize: 14, lineHeight: 20, color: colors.text },
  picture: { alignSelf: 'center', width: 240, height: 240 },
});
