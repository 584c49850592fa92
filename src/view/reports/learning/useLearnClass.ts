import { useState } from 'react';
import type { OrganClass } from '@/domain/classes/organClass';
import { useSelector } from '@/store/store';

/** One of `classes`: at first the one that the report's selection begins with, else the first. */
export function useLearnClass(classes: OrganClass[]) {
  const preferred = useSelector(({ learnReport }) => learnReport.classList[0]?.id);
  const [id, choose] = useState(preferred);
  return { classes, chosen: classes.find((each) => each.id === id) ?? classes[0], choose };
}
