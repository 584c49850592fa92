import setup from '../setup';
import { benchApp } from './app';
import { benchClasses } from './classes';
import { benchPen } from './pen';

/** Prints every figure beside its limit. Times depend on the machine: they are read by people, and fail no test. */
async function main() {
  setup();
  for (const bench of [benchApp, benchClasses, benchPen]) {
    for (const { what, measured, limit, isKept } of await bench())
      console.log(`${isKept ? '✓' : '✗'} ${what}\n    ${measured} (at most ${limit})`);
  }
}

main().then(
  () => process.exit(),
  (failure: unknown) => {
    console.error(failure);
    process.exit(1);
  },
);
