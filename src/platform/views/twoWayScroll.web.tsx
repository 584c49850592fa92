/*
 * Lays everything out in one browser scroll box. CSS `position: sticky` holds the header and the
 * starts of the rows, so the two components share no scroll offset; only the vertical position
 * goes out, through `onScrollDown`.
 */
import type { CSSProperties, ReactNode } from 'react';
import type { TwoWayScrollProps } from './twoWayScroll';

const scroller: CSSProperties = {
  flex: 1,
  minHeight: 0,
  overflow: 'auto',
  overscrollBehavior: 'none',
  overflowAnchor: 'none',
};
/**
 * Above the `zIndex` of `atLeft`, so that row starts pass beneath the header.
 */
const atTop: CSSProperties = { position: 'sticky', top: 0, zIndex: 2 };
const atLeft: CSSProperties = { position: 'sticky', left: 0, zIndex: 1, display: 'flex' };

/** One scrolling box, in which the browser itself holds what is pinned. */
export const TwoWayScroll = ({ header, children, contentWidth, onScrollDown }: TwoWayScrollProps) => (
  <div style={scroller} onScroll={({ currentTarget }) => onScrollDown(currentTarget.scrollTop)}>
    <div style={{ width: contentWidth }}>
      <div style={atTop}>{header}</div>
      {children}
    </div>
  </div>
);

export const PinnedLeft = ({ children }: { children: ReactNode }) => <div style={atLeft}>{children}</div>;
