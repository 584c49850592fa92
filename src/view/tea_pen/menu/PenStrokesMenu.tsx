/*
 * Builds the tool bar for a printed page: an optional page row, doodle tools, the clearing
 * control, and menus for the ink's thickness and colour. What is in use comes from the store: `tk`
 * and `fc` for the ink, `drawType` for the doodle tool. Ink choices go out through the pen
 * service, tool choices through the store, and the marks change when the store does. Properties
 * decide which groups appear; the page's index and its changes pass through to the page row.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { fcColors, inkRow, tkWidths } from '@/domain/pens/ink';
import { setPointDataFC, setPointDataTK } from '@/pen/penService';
import { changeDrawType } from '@/store/slices/correct';
import { dispatch, useSelector } from '@/store/store';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { colors } from '@/ui/colors';
import { tools } from '@/ui/images/correct';
import { ClearControl } from './ClearControl';
import { InkMenu } from './InkMenu';
import { PageRow, type PageRowProps } from './PageRow';

export interface PenStrokesMenuProps extends PageRowProps {
  hidePage?: boolean;
  /** The user wants the page's strokes cleared; `isHistory`: with a record of them. */
  onCleanStroke?: (isHistory: boolean) => void;
  /**
   * Shows the clearing control, which offers doodles by `isShowSvg` alone, even while `isZoom`
   * takes the doodle tools away.
   */
  isShowBrush?: boolean;
  /** The user can doodle on the page. */
  isShowSvg?: boolean;
  /** The page is magnified: nobody doodles on it. */
  isZoom?: boolean;
  hideColorAndWidth?: boolean;
  /** For a screen held in landscape whose layout isn't. */
  isHorizontal?: boolean;
  /** Both: the menu stands at the lower edge of the screen and opens upward. */
  isUpward?: boolean;
  /**
   * Without it `isUpward` has no effect.
   */
  isAbsolute?: boolean;
  /** After each choice of an ink or a tool. */
  doActionComplete?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
}

const doodleTools = [
  { drawType: 1, name: '矩形', icon: tools.juxing.default },
  { drawType: 2, name: '画笔', icon: tools.huabi.default },
];
/**
 * No entry of `doodleTools` has this `drawType`, so neither button is marked.
 */
const noTool = -1;
/**
 * These names and `inkColors` are matched by place to `tkWidths` and `fcColors`, so the lists must
 * keep the same order and length; a missing name would leave an option without key and label.
 */
const thicknesses = ['细', '中', '粗'];
const inkColors = ['黑色', '红色', '蓝色'];

/**
 * A width of 1 draws 1.5 thick. In a horizontal menu the line stands upright, 22 high.
 */
const Line = ({ width, isHorizontal }: { width: number; isHorizontal?: boolean }) => (
  <View style={[styles.line, isHorizontal ? { width: 0.5 + width, height: 22 } : { width: 22, height: 0.5 + width }]} />
);
const Ink = ({ color }: { color?: string }) => <View style={[styles.ink, { backgroundColor: color }]} />;

/** The tools of every screen that shows a printed page. */
export function PenStrokesMenu(props: PenStrokesMenuProps) {
  const { isHorizontal, doActionComplete } = props;
  const tk = useSelector(({ smart_pen }) => smart_pen.tk);
  const fc = useSelector(({ smart_pen }) => smart_pen.fc);
  const drawType = useSelector(({ correct }) => correct.drawType);
  const isUpward = props.isUpward && props.isAbsolute;
  // What both ink menus share; only the setter differs, and the code it gets counts from 1.
  const ink = (setInk: (code: number) => void) => ({
    isHorizontal,
    isUpward,
    onChoose(code: number) {
      setInk(code);
      // Runs right after the setter, whose result isn't awaited.
      doActionComplete?.();
    },
  });
  return (
    <View>
      {!props.hidePage && <PageRow {...props} />}
      <View style={[styles.tools, props.containerStyle]}>
        {props.isShowSvg &&
          !props.isZoom &&
          doodleTools.map((tool) => (
            <ButtonImage
              key={tool.name}
              source={tool.icon}
              accessibilityLabel={tool.name}
              style={[styles.icon, { tintColor: tool.drawType === drawType ? colors.primary : colors.text }]}
              containerStyle={styles.tool}
              onPress={() => {
                // A second press puts the tool away: with 2 in use, pressing 2 stores -1, and
                // pressing 1 stores 1.
                dispatch(changeDrawType(tool.drawType === drawType ? noTool : tool.drawType));
                doActionComplete?.();
              }}
            />
          ))}
        {props.isShowBrush && (
          <ClearControl
            hasDoodles={props.isShowSvg}
            onClear={props.onCleanStroke}
            isHorizontal={isHorizontal}
            isUpward={isUpward}
          />
        )}
        {!props.hideColorAndWidth && (
          <>
            <InkMenu
              {...ink(setPointDataTK)}
              title="笔迹粗细"
              current={<Line width={tkWidths[inkRow(tk)]!} />}
              options={tkWidths.map((width, place) => ({
                name: thicknesses[place]!,
                icon: <Line width={width} isHorizontal={isHorizontal} />,
              }))}
              chosen={tk}
            />
            <InkMenu
              {...ink(setPointDataFC)}
              title="笔迹颜色"
              current={<Ink color={fcColors[inkRow(fc)]} />}
              options={fcColors.map((color, place) => ({ name: inkColors[place]!, icon: <Ink color={color} /> }))}
              chosen={fc}
            />
          </>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  tools: { minHeight: 40, paddingHorizontal: 8, flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end' },
  tool: { width: 40, height: 40 },
  icon: { width: 20, height: 20 },
  line: { borderRadius: 2, backgroundColor: colors.text },
  ink: { width: 18, height: 18, borderRadius: 4 },
});
