import { navigate } from '@/nav/navigation';
import { loadedOnce } from '@/ui/layout/loadedOnce';
import { useQueryOwnMaskprogress } from './useQueryOwnMaskprogress';

const useBadge = loadedOnce(() => import('./TaskBadge'));

/** Floats on the home page while a task of the user runs. */
export function MaskProgress() {
  const { maskData, progress } = useQueryOwnMaskprogress();
  const isRunning = !!maskData && progress.percent > 0 && !progress.isDone;
  const { Component: Badge } = useBadge(isRunning);
  return isRunning && Badge && <Badge percent={progress.percent} onPress={() => navigate('MaskTask', maskData)} />;
}
