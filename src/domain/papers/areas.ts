import type { Named } from '@/domain/account/user';

export interface Area extends Named {
  children?: Area[];
}

/** On the second and third wheel, position 0 stands for the whole of the area before it. */
export type WheelPositions = [number, number, number];

/** The entries of the wheels that are shown, and the area that they mean. */
export function areaWheels(tree: Area[], [first, second, third]: WheelPositions) {
  const province = tree[first];
  const city = province?.children?.[second - 1];
  const names = (areas: Area[] = []) => areas.map(({ name }) => name);
  const parts = [province, city].flatMap((area) => (area ? [['', ...names(area.children)]] : []));
  return { wheels: province ? [names(tree), ...parts] : [], area: city?.children?.[third - 1] ?? city ?? province };
}

/** Turning a wheel puts those after it back. */
export const afterTurn = (positions: WheelPositions, wheel: number, position: number) =>
  positions.map((old, place) => (place < wheel ? old : place === wheel ? position : 0)) as WheelPositions;
