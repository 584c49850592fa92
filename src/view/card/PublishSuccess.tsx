/*
 * Reports a successful publishing and leads to a preview of the card, though a press on the button
 * does nothing before storingTime has passed.
 */
import { useEffect, useRef } from 'react';
import { navigate, removeRoute } from '@/nav/navigation';
import { useParams } from '@/nav/useParams';
import { useViewDidAppear } from '@/nav/useViewDidAppear';
import { SuccessPage } from '@/ui/layout/SuccessPage';

/** The school needs this long until a new card can be read. */
const storingTime = 2000;

export default function PublishSuccess() {
  const previewData = useParams('PublishSuccess');
  // A ref is enough, as nothing drawn depends on it.
  const isStored = useRef(false);
  useEffect(() => {
    const timer = setTimeout(() => (isStored.current = true), storingTime);
    return () => clearTimeout(timer);
  }, []);
  // Takes the finished editing page out of the routes, so that going back does not lead to it.
  useViewDidAppear(() => removeRoute('Card'));
  const show = () => isStored.current && navigate('Card', { previewData, isPreview: true });
  return <SuccessPage title="发布成功！" ways={[{ title: '查看', onPress: show }]} />;
}
