import { useEffect, useState, type ComponentType } from 'react';

export type Load<Props> = () => Promise<{ default: ComponentType<Props> }>;

interface Loaded<Props> {
  Component?: ComponentType<Props>;
  failed?: boolean;
}

/**
 * A component that is loaded when it is first needed. Shown as soon as it is there: the framework's own way of waiting
 * would hold it back for a third of a second after anything else was waited for.
 */
export function loadedOnce<Props = object>(load: Load<Props>) {
  let Known: ComponentType<Props> | undefined;
  return function useLoaded(enabled = true) {
    const [{ Component, failed }, show] = useState<Loaded<Props>>({ Component: Known });
    const start = () =>
      load().then(
        ({ default: Component }) => show({ Component: (Known = Component) }),
        () => show({ failed: true }),
      );
    useEffect(() => {
      if (enabled && !Known) void start();
    }, [enabled]);
    const retry = () => {
      show({});
      void start();
    };
    return { Component, failed, retry };
  };
}
