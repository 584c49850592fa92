/*
 * Draws a percent scale cut into layers, with a name above each layer and a thumb at each inner
 * bound. The bounds live in a local copy while a thumb moves, so names and thumbs follow the drag
 * at once. The caller hears of the new list only when the move is final.
 */
import { StyleSheet, Text, View } from 'react-native';
import { numbTitles } from '@/config/constants';
import { percentOf } from '@/domain/numbers';
import { colors } from '@/ui/colors';
import { PercentScale, scaleMargin, thumbGap } from './PercentScale';
import { useOwnCopy } from './useOwnCopy';

interface StratificationProps {
  /** The layers' bounds in percent, from 0 to 100. */
  layereds: number[];
  /** At the end of a drag, unrounded. */
  onChangeValue?: (layereds: number[]) => void;
}

const layerName = (index: number) => `第${numbTitles[index]}层`;

export function Stratification({ layereds, onChangeValue }: StratificationProps) {
  const [bounds, change] = useOwnCopy(layereds);
  return (
    <View>
      <View style={styles.names}>
        {bounds.slice(1).map((upper, index) => (
          <Text key={index} numberOfLines={1} style={[styles.name, { flex: upper - bounds[index]! }]}>
            {layerName(index)}
          </Text>
        ))}
      </View>
      <PercentScale
        thumbs={bounds.slice(1, -1).map((bound) => bound / 100)}
        endGap={thumbGap}
        labelOf={(index) => `${layerName(index)}上限`}
        onMove={(index, fraction, isFinal) => {
          // Thumbs leave out the outer bounds, so thumb 0 moves bound 1. With [0, 30, 60, 100],
          // moving thumb 0 to 0.45 gives [0, 45, 60, 100], and the first name's flex grows from 30
          // to 45.
          const next = change(index + 1, percentOf(fraction));
          if (isFinal) onChangeValue?.(next);
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  names: { flexDirection: 'row', marginHorizontal: scaleMargin },
  name: { fontSize: 13, color: colors.text, textAlign: 'center', userSelect: 'none' },
});
