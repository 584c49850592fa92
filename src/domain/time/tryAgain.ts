/** Runs `step` until it succeeds. After each failure `wait` ends when it is time for the next try, or throws what is final. */
export async function tryAgain<T>(
  step: () => Promise<T>,
  wait: (failure: unknown, failures: number) => Promise<unknown>,
): Promise<T> {
  for (let failures = 1; ; failures++) {
    try {
      return await step();
    } catch (failure) {
      await wait(failure, failures);
    }
  }
}
