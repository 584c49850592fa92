import { useEffect, useEffectEvent, useState } from 'react';
import { useLessonWork } from '../useLessonWork';
import { useSteps } from '../useSteps';
import { RecordingList } from './RecordingList';

export default function MovieRecordSingle() {
  const [work, setWork] = useState<{ qbId: string; title: string }>();
  const makeWork = useLessonWork();
  const { run } = useSteps();
  const open = useEffectEvent(() => run(() => makeWork().then(setWork)));
  useEffect(() => void open(), []);
  return <RecordingList qbId={work?.qbId ?? ''} name={work?.title} />;
}
