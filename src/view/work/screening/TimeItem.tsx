/*
 * Binds the period row to the slice: the whole slice serves as `period`, and each edit goes back
 * as its own action.
 */
import { dispatch } from '@/store/store';
import { RowTitle } from '@/ui/rows/RowTitle';
import { PeriodRow } from '@/view/work/filter/PeriodRow';
import { actions, useVolume } from './volume';

export const TimeItem = () => (
  <>
    <RowTitle title="时间" />
    <PeriodRow
      period={useVolume()}
      onIndex={(index) => dispatch(actions.changeTimeIndex(index))}
      onBegin={(day) => dispatch(actions.changeBeginTime(day))}
      onEnd={(day) => dispatch(actions.changeEndTime(day))}
    />
  </>
);
