/*
 * Draws the bar of marking tools, across the foot of the screen or upright at its left. It has no
 * state of its own: the chosen tool, the colour and whether the palette is open come from the
 * store, and presses dispatch changes to it. Undo and clear call `revoke` and `clearOut` directly.
 * The buttons, palette included, are made by the helper `key`, so they share one press guard and
 * way of labelling.
 */
import type { ReactNode } from 'react';
import {
  Image,
  ScrollView,
  StyleSheet,
  Text,
  useWindowDimensions,
  View,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { color_list, isStampTool, Tool } from '@/domain/marking/tools';
import { changeColorId, changeDrawType, changeShowColor } from '@/store/slices/correct';
import { dispatch, useSelector } from '@/store/store';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { chexiao, tools } from '@/ui/images/correct';
import { clearOut, dropEmptyComments, revoke } from '@/view/correct/session/drawnMarks';

/**
 * The bar's height when across and its width when upright. The palette is set off by it, and
 * `QuestionButtons` uses it to keep its arrow beside the upright bar.
 */
export const barSize = 70;
export const barColor = '#2B2E32';

/**
 * In the order in which they are shown. Each spread adds the two icons, `default` and `select`,
 * between which the bar chooses.
 */
const toolbar = [
  { id: Tool.tick, title: '正确', ...tools.zhengque },
  { id: Tool.cross, title: '错误', ...tools.cuowu },
  { id: Tool.half, title: '半对', ...tools.bandui },
  { id: Tool.text, title: '文字', ...tools.wenzi },
  { id: Tool.line, title: '直线', ...tools.zhixian },
  { id: Tool.ellipse, title: '椭圆', ...tools.tuoyuuan },
  { id: Tool.brush, title: '画笔', ...tools.huabi },
  { id: Tool.rect, title: '矩形', ...tools.juxing },
  { id: Tool.excellent, title: '学霸答案', ...tools.xueba },
  { id: Tool.typical, title: '典型错解', ...tools.dianxing },
];
/**
 * Matched to `color_list` by index, so both need the same order, and a new colour there needs a
 * name here.
 */
const colorNames = ['红色', '黑色', '绿色', '蓝色', '橙色', '紫色'];

/**
 * Choosing anything but text, `Tool.none` included, first drops the comments left empty. Choosing
 * text keeps them.
 */
function onSelectDrawType(tool: number) {
  if (tool !== Tool.text) dropEmptyComments();
  dispatch(changeDrawType(tool));
}

/**
 * The index in `color_list` is what the store keeps as `color_id`. Choosing a colour also closes
 * the palette.
 */
function onSelectColor(index: number) {
  dispatch(changeShowColor(false));
  dispatch(changeColorId(index));
}

interface BottomSvgBarProps {
  /** Across the foot of the screen; else upright at its left. */
  isPort: boolean;
  /** The press guard of its buttons, see `withDebouncedTouchable`. */
  wait?: number;
}

interface Key {
  /**
   * Label for accessibility and React key in one, so it must differ among neighbours.
   */
  name: string;
  onPress: () => void;
  style: StyleProp<ViewStyle>;
  selected?: boolean;
}

/** Undo, the tools, the colour with its palette, and clear. */
export function BottomSvgBar({ isPort, wait }: BottomSvgBarProps) {
  // Three narrow selectors, so that changes elsewhere in the slice, such as a newly drawn mark, do
  // not redraw the bar.
  const drawType = useSelector(({ correct }) => correct.drawType);
  const color = useSelector(({ correct }) => color_list[correct.color_id]);
  const isShowColorful = useSelector(({ correct }) => correct.isShowColorful);
  // A window 376 wide gives each tool at least 360 / 6.8, about 53; from about 533 on, the limit
  // of 76 holds. Upright, a height of 381 gives 365 / 7.3 = 50, and the limit of 56 is reached at
  // about 425.
  const { width, height } = useWindowDimensions();
  // Part of a tool looks over the edge, to show that there are more; wide windows hold them all.
  const toolSize = isPort
    ? { minWidth: Math.min((width - 16) / 6.8, 76) }
    : { minHeight: Math.min((height - 16) / 7.3, 56) };

  // Called as a function and not used as a component: a component defined in here would be a new
  // type at every render, and React would mount its buttons anew each time. The palette's swatches
  // pass no `face`, only a background.
  const key = ({ name, onPress, style, selected }: Key, face?: ReactNode) => (
    <TouchableWithoutFeedback
      key={name}
      wait={wait}
      onPress={onPress}
      accessibilityLabel={name}
      accessibilityState={{ selected }}
    >
      <View style={[styles.key, style]}>{face}</View>
    </TouchableWithoutFeedback>
  );
  const labelled = (icon: typeof chexiao, title: string) => (
    <>
      <Image source={icon} style={styles.icon} />
      <Text style={styles.title}>{title}</Text>
    </>
  );
  // Sets colour and clear off from what comes before them, with a line at the left when across and
  // on top when upright.
  const group = [styles.group, isPort ? styles.lineBefore : styles.lineAbove];
  return (
    <View style={[styles.bar, isPort ? styles.across : styles.upright]}>
      <ScrollView
        horizontal={isPort}
        bounces={false}
        keyboardShouldPersistTaps="always"
        showsHorizontalScrollIndicator={false}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.keys}
      >
        {key({ name: '撤销', onPress: revoke, style: styles.group }, labelled(chexiao, '撤销'))}
        {toolbar.map((tool) => {
          const selected = tool.id === drawType;
          // Pressing the chosen tool again puts it away, which also drops empty comments, as
          // `Tool.none` is not text.
          const onPress = () => onSelectDrawType(selected ? Tool.none : tool.id);
          // Stamp tools stand a little apart, but only in the bar across the foot.
          const style = [toolSize, isStampTool(tool.id) && isPort && styles.apart];
          return key(
            { name: tool.title, onPress, style, selected },
            labelled(selected ? tool.select : tool.default, tool.title),
          );
        })}
        {key(
          { name: '颜色', onPress: () => dispatch(changeShowColor(true)), style: group },
          <View style={[styles.color, { backgroundColor: color }]} />,
        )}
        {key({ name: '清空', onPress: clearOut, style: group }, <Text style={styles.clear}>清空</Text>)}
      </ScrollView>
      {isShowColorful && (
        <View style={[styles.palette, isPort ? styles.paletteAbove : styles.paletteBeside]}>
          {color_list.map((backgroundColor, index) =>
            key({
              name: colorNames[index]!,
              onPress: () => onSelectColor(index),
              style: [styles.swatch, { backgroundColor }],
            }),
          )}
        </View>
      )}
    </View>
  );
}

/**
 * The colour square and the swatches take this whole border; the lines between groups take only
 * its width, with a fainter colour.
 */
const thin = { borderColor: '#EEEEEE', borderWidth: StyleSheet.hairlineWidth };

/**
 * The palette is positioned absolutely, starting where the bar ends, so opening it covers the
 * content and does not push it. With `flexWrap`, swatches that do not fit go into another row, or
 * another column when upright: six of height 50 need 300.
 */
const styles = StyleSheet.create({
  bar: { zIndex: 1, backgroundColor: barColor },
  across: { height: barSize },
  upright: { position: 'absolute', left: 0, top: 0, bottom: 0, width: barSize },
  keys: { flexGrow: 1, justifyContent: 'space-between' },
  key: { alignItems: 'center', justifyContent: 'center', gap: 4 },
  group: { minWidth: 62, minHeight: 56 },
  apart: { marginLeft: 10, paddingRight: 4 },
  lineBefore: { borderColor: '#EEEEEE55', borderLeftWidth: thin.borderWidth },
  lineAbove: { borderColor: '#EEEEEE55', borderTopWidth: thin.borderWidth },
  icon: { width: 20, height: 20 },
  title: { fontSize: 14, color: colors.white },
  color: { ...thin, width: 18, height: 18, borderRadius: 2 },
  clear: {
    width: 50,
    borderWidth: 1,
    borderColor: '#A5AAC1',
    borderRadius: 12,
    fontSize: 12,
    lineHeight: 22,
    color: colors.white,
    textAlign: 'center',
  },
  palette: { position: 'absolute', flexWrap: 'wrap', justifyContent: 'space-between', backgroundColor: barColor },
  paletteAbove: { left: 0, right: 0, bottom: barSize, flexDirection: 'row' },
  paletteBeside: { left: barSize, top: 0, bottom: 0 },
  swatch: { ...thin, width: 60, height: 50 },
});
