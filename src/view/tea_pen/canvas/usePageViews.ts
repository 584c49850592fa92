import { useImperativeHandle, useRef, type Ref } from 'react';
import { userMarkCanvasDatasKey } from '@/api/core/keys';
import type { PageViewCommands } from '@/platform/pen/pointCanvas';
import { invalidate } from '@/store/queryClient';
import { useReopenedSocket } from './useReopenedSocket';
import { useRequestState } from './useRequestState';

export interface PenStrokesCanvasHandle extends Omit<PageViewCommands, 'forceReloadPointData'> {
  /** Reads the strokes of everybody on the page and its marks again; with `showToast` it tells when that is too often. */
  forceReloadPointData(showToast?: boolean): void;
  /** The same for the writer alone, as the user asks for it. */
  reloadPointData(): void;
}

/** The view with the writer's strokes, those of others that lie over it, and what a screen can have them do. */
export function usePageViews(
  ref: Ref<PenStrokesCanvasHandle> | undefined,
  hasPage: boolean,
  requestStateCallback?: (isRequesting: boolean) => void,
) {
  const { isRequesting, setRequesting, mayReload } = useRequestState(requestStateCallback);
  const main = useRef<PageViewCommands>(null);
  const overlays = useRef(new Map<string, PageViewCommands>());

  function reload(views: Iterable<PageViewCommands | null>) {
    invalidate(userMarkCanvasDatasKey);
    for (const view of views) view?.forceReloadPointData();
  }
  const reloadAll = () => reload([main.current, ...overlays.current.values()]);
  function reloadPointData() {
    if (hasPage && mayReload(true)) reload([main.current]);
  }
  useImperativeHandle(ref, () => ({
    emptyPointData: (...page) => main.current?.emptyPointData(...page),
    resetOriginalPoint: (x, y) => main.current?.resetOriginalPoint(x, y),
    playBack: (speed, pause) => main.current?.playBack(speed, pause),
    forceReloadPointData: (showToast = false) => mayReload(showToast) && reloadAll(),
    reloadPointData,
  }));
  useReopenedSocket(reloadAll);

  /** The `ref` of somebody else's view. */
  const overlay = (userId: string) => (view: PageViewCommands | null) => {
    overlays.current.set(userId, view!);
    return () => void overlays.current.delete(userId);
  };
  return { main, overlay, isRequesting, setRequesting, reloadPointData };
}
