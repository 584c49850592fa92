/*
 * Wraps a component so that a prop decides whether it, a replacement or nothing is drawn.
 */
import type { ComponentType } from 'react';

interface Condition {
  /** Anything but false shows the component. */
  whenRender?: unknown;
  replaceView?: ComponentType;
  renderCallback?: (whenRender: unknown) => void;
}

/** Shows `Component` under a condition. */
export const withNotingRender = <P extends object>(Component: ComponentType<P>) =>
  function Conditional({ whenRender = true, replaceView: Replacement, renderCallback, ...props }: P & Condition) {
    // Runs during each render, before the choice, so it must not set state.
    renderCallback?.(whenRender);
    if (whenRender !== false) return <Component {...(props as unknown as P)} />;
    return Replacement ? <Replacement /> : null;
  };
