/*
 * Follows one pointer at a time over its parent and reports where it is, counted from the area's
 * own corner. A press stores the pointer's id, moves and endings count only if they carry that id,
 * and the ending clears it so that the next press can start.
 */
import { useRef, type CSSProperties, type PointerEvent } from 'react';
import type { DrawingAreaProps } from './DrawingArea';

const look: CSSProperties = { position: 'absolute', inset: 0, touchAction: 'none', cursor: 'crosshair' };

function pointOf({ currentTarget, clientX, clientY }: PointerEvent) {
  const { left, top } = currentTarget.getBoundingClientRect();
  return { x: clientX - left, y: clientY - top };
}

export function DrawingArea({ enabled, onStart, onMove, onEnd }: DrawingAreaProps) {
  const followed = useRef<number>(undefined);
  function start(event: PointerEvent) {
    // A second finger is ignored while the first is down, and so are the mouse's other buttons; a
    // touch has button 0.
    if (event.button !== 0 || followed.current !== undefined) return;
    followed.current = event.pointerId;
    // Without the capture, moves and the release outside the area would go to other elements.
    event.currentTarget.setPointerCapture(event.pointerId);
    onStart(pointOf(event));
  }
  function end({ pointerId }: PointerEvent, isLifted: boolean) {
    if (pointerId !== followed.current) return;
    followed.current = undefined;
    onEnd(isLifted);
  }
  return (
    <div
      style={{ ...look, userSelect: 'none', pointerEvents: enabled ? 'auto' : 'none' }}
      onPointerDown={start}
      onPointerMove={(event) => event.pointerId === followed.current && onMove(pointOf(event))}
      onPointerUp={(event) => end(event, true)}
      onPointerCancel={(event) => end(event, false)}
      // The click that follows a tap would hit whatever the tap has just opened.
      onTouchEnd={(event) => event.cancelable && event.preventDefault()}
    />
  );
}
