/*
 * Edits the bounds that split students into two to four layers. The stepper replaces the whole set
 * with the defaults for its count, and the slider adjusts the set in place; both end in
 * `changeBounds`.
 */
import { defaultFourFloor, defaultThreeFloor, defaultTwoFloor } from '@/store/slices/questionFilter';
import { dispatch } from '@/store/store';
import { Stepper } from '@/ui/inputs/Stepper';
import { RowTitle } from '@/ui/rows/RowTitle';
import { Stratification } from '@/ui/sliders/Stratification';
import { actions, useVolume } from './volume';

const defaultBounds: Record<number, number[]> = { 2: defaultTwoFloor, 3: defaultThreeFloor, 4: defaultFourFloor };
/**
 * Copies the bounds, so the shared default arrays never become store state themselves.
 */
const changeBounds = (bounds: number[]) => void dispatch(actions.changeLayereds([...bounds]));

export function LayeredItem() {
  // The layer count isn't stored: it is one less than the number of bounds, so 4 bounds mean 3
  // layers.
  const { layereds } = useVolume();
  const stepper = () => (
    <Stepper
      enabled
      label="层数"
      value={layereds.length - 1}
      min={2}
      max={4}
      onValueChange={(count) => changeBounds(defaultBounds[count]!)}
    />
  );
  return (
    <>
      <RowTitle title="分层" right={stepper} />
      <Stratification layereds={layereds} onChangeValue={changeBounds} />
    </>
  );
}
