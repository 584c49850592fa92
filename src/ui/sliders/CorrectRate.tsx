/*
 * Offers two thumbs, for a lower and an upper rate, on a percent scale. Each move goes through
 * change, which yields the range as it then stands, and the caller hears of both ends only when
 * the move is final.
 */
import { PercentScale } from './PercentScale';
import { useOwnCopy } from './useOwnCopy';

interface CorrectRateProps {
  /** Fractions from 0 to 1. */
  initBeginCorrectRate?: number;
  initEndCorrectRate?: number;
  /** At the end of a drag, unrounded. */
  onChangeValue?: (begin: number, end: number) => void;
}

export function CorrectRate({ initBeginCorrectRate = 0.4, initEndCorrectRate = 0.6, onChangeValue }: CorrectRateProps) {
  const [range, change] = useOwnCopy([initBeginCorrectRate, initEndCorrectRate]);
  return (
    <PercentScale
      isRange
      thumbs={range}
      labelOf={(index) => (index === 0 ? '最低正确率' : '最高正确率')}
      onMove={(index, fraction, isFinal) => {
        const [begin, end] = change(index, fraction);
        if (isFinal) onChangeValue?.(begin!, end!);
      }}
    />
  );
}
