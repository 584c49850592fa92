import type { BrowserContext } from '@playwright/test';

/** What goes wrong beside a journey's path: uncaught errors of its pages, and requests that the school has no answer for. */
export class Faults {
  private readonly seen: string[] = [];
  private readonly expected: (string | RegExp)[] = [];

  /** The journey brings this about on purpose: a part of the error's text, or of the path. */
  expect(fault: string | RegExp) {
    this.expected.push(fault);
  }

  watch(context: BrowserContext) {
    context.on('weberror', (uncaught) => this.note(`Uncaught: ${uncaught.error().stack || uncaught.error().message}`));
  }

  note(fault: string) {
    this.seen.push(fault);
  }

  unexpected = () =>
    this.seen.filter(
      (fault) => !this.expected.some((one) => (typeof one === 'string' ? fault.includes(one) : one.test(fault))),
    );
}
