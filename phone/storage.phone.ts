import { asyncStore } from '@/platform/storage/asyncStore';

test('what is written and then removed is gone, and of two texts the later stays', async () => {
  const names = Array.from({ length: 30 }, (_, place) => `reply ${place}`);
  await Promise.all(names.flatMap((name) => [asyncStore.set(name, 'private'), asyncStore.remove(name)]));
  expect(await asyncStore.keys()).toEqual([]);
  await Promise.all(names.flatMap((name) => [asyncStore.set(name, 'earlier'), asyncStore.set(name, 'later')]));
  expect(await Promise.all(names.map(asyncStore.get))).toEqual(names.map(() => 'later'));
});
