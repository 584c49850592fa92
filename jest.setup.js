require('fake-indexeddb/auto');
const { webcrypto } = require('node:crypto');
const { setImmediate } = require('node:timers');
const { TextDecoder, TextEncoder } = require('node:util');
const { runInThisContext } = require('node:vm');

// What browsers have and the simulated document lacks.
if (typeof window !== 'undefined') {
  // The simulated database's transactions live from one immediate to the next.
  Object.assign(globalThis, { TextDecoder, TextEncoder, setImmediate });
  globalThis.structuredClone ??= runInThisContext('structuredClone');
  Object.defineProperty(globalThis, 'crypto', { value: webcrypto, configurable: true });
  globalThis.BroadcastChannel ??= class {
    postMessage() {}
  };
  window.matchMedia ??= () => ({ matches: false, addListener() {}, removeListener() {} });
  window.ResizeObserver ??= class {
    observe() {}
    unobserve() {}
    disconnect() {}
  };
}

// Fired events can share a millisecond, and of two moves in one the second is dropped. No finger is that quick.
if (typeof window !== 'undefined') {
  const times = new WeakMap();
  let latest = 0;
  Object.defineProperty(window.Event.prototype, 'timeStamp', {
    get() {
      if (!times.has(this)) times.set(this, (latest = Math.max(latest + 1, performance.now())));
      return times.get(this);
    },
  });
}

// `findBy` and `waitFor` give up after one second of the real clock, which a loaded machine can spend on drawing alone.
if (typeof window !== 'undefined') require('@testing-library/dom/dist/config').configure({ asyncUtilTimeout: 10_000 });
