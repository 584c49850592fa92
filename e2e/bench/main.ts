import { benchPen } from './pen';

/** Prints every figure beside its limit. Times depend on the machine: they are read by people, and fail no test. */
async function main() {
  const results = await benchPen();
  for (const { what, measured, limit, isKept } of results)
    console.log(`${isKept ? '✓' : '✗'} ${what}\n    ${measured} (at most ${limit})`);
}

void main();
