import { useState } from 'react';

/** A slider's values while they are dragged; other values from the caller replace them. */
export function useOwnCopy(given: number[]) {
  const [values, setValues] = useState(given);
  const [taken, setTaken] = useState(given.join());
  if (taken !== given.join()) {
    setTaken(given.join());
    setValues(given);
  }
  function change(index: number, value: number) {
    const next = values.map((old, place) => (place === index ? value : old));
    setValues(next);
    return next;
  }
  return [values, change] as const;
}
