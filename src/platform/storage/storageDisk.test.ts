// Loads the disk module twice in isolation, as two windows would, and expects both to end with one
// and the same 32-byte key.
test('two windows that start a browser’s first time at once seal by the same key', async () => {
  const secrets = [1, 2].map(() => {
    let secret: Promise<Uint8Array> | undefined;
    jest.isolateModules(() => {
      const { disk } = jest.requireActual<typeof import('./storageDisk')>('./storageDisk');
      secret = disk.secret(false);
    });
    return secret!;
  });
  const [one, other] = await Promise.all(secrets);
  expect(one).toHaveLength(32);
  expect(other).toEqual(one);
});
