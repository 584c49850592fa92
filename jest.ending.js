const { setTimeout: pause } = require('node:timers/promises');

const isForgetting = () =>
  Object.keys(globalThis.localStorage ?? {}).some((key) => key.endsWith('storage_forgetting_key'));

// A logout goes on deleting in the background. Its end belongs to the tests that began it: without their simulated
// document it fails, and the next file in the same process is blamed.
afterAll(async () => {
  for (let tries = 0; tries < 500 && isForgetting(); tries++) await pause(10);
});
