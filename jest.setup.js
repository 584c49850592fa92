require('fake-indexeddb/auto');
const { webcrypto } = require('node:crypto');
const { TextDecoder, TextEncoder } = require('node:util');

// What browsers have and the simulated document lacks.
if (typeof window !== 'undefined') {
  Object.assign(globalThis, { TextDecoder, TextEncoder });
  globalThis.structuredClone ??= (value) => JSON.parse(JSON.stringify(value));
  Object.defineProperty(globalThis, 'crypto', { value: webcrypto, configurable: true });
  window.matchMedia ??= () => ({ matches: false, addListener() {}, removeListener() {} });
  window.ResizeObserver ??= class {
    observe() {}
    unobserve() {}
    disconnect() {}
  };
}
