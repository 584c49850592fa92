import { device } from './shared/device';

test('a family finds its homework', async () => {
  await device.openAsParent();
  await device.sees('陈晨');
});
