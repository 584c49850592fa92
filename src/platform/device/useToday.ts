import { useEffect, useState } from 'react';
import { dayText } from '@/domain/time/calendar';
import { onAppActive } from './appState';

const today = () => dayText(Date.now());

/** The day as "yyyy-MM-dd". A screen that is left open overnight is drawn anew when the app comes back to the front. */
export function useToday(): string {
  const [day, setDay] = useState(today);
  useEffect(() => onAppActive(() => setDay(today())), []);
  return day;
}
