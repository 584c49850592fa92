import { useEffect, useState, type ComponentType } from 'react';

export type Load<Props> = () => Promise<{ default: ComponentType<Props> }>;

interface Loaded<Props> {
  Component?: ComponentType<Props>;
  failed?: boolean;
}

/**
 * A component that is loaded when it is first needed, or at once when that will be soon. Shown as soon as it is there:
 * the framework's own way of waiting would hold it back for a third of a second after anything else was waited for.
 */
export function loadedOnce<Props = object>(load: Load<Props>, isSoonNeeded = false) {
  let Known: ComponentType<Props> | undefined;
  let loading: Promise<void> | undefined;

  function start() {
    loading ??= load().then(({ default: Component }) => void (Known = Component));
    // A failed load can be tried again.
    loading.catch(() => (loading = undefined));
    return loading;
  }
  if (isSoonNeeded) void start();

  return function useLoaded(enabled = true) {
    const [{ Component, failed }, show] = useState<Loaded<Props>>({ Component: Known });
    const open = () =>
      start().then(
        () => show({ Component: Known }),
        () => show({ failed: true }),
      );
    useEffect(() => {
      if (enabled && !Component) void open();
    }, [enabled, Component]);
    const retry = () => {
      show({});
      void open();
    };
    return { Component, failed, retry };
  };
}
