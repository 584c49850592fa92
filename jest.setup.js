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
  window.matchMedia ??= () => ({ matches: false, addListener() {}, removeListener() {} });
  window.ResizeObserver ??= class {
    observe() {}
    unobserve() {}
    disconnect() {}
  };
}
