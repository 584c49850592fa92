/*
 * Puts the writer's name at the pen's place and hides it once `shownFor` milliseconds pass without
 * a new `pen` object, each of which restarts the timer.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { unitsPerMillimetre } from '@/domain/pens/stroke';

/** In hundredths of a millimetre, on a page of so many millimetres. */
export interface PenPlace {
  x: number;
  y: number;
  pw: number;
  ph: number;
}

const shownFor = 3000;

/** The name of who is writing, beside the pen. */
export function WriterTag({ name, pen }: { name: string; pen: PenPlace }) {
  const [lastSeen, setLastSeen] = useState<PenPlace>();
  useEffect(() => {
    const timer = setTimeout(() => setLastSeen(pen), shownFor);
    return () => clearTimeout(timer);
  }, [pen]);
  // Compared by identity: a new object shows the tag again even at the same place.
  if (!name || pen === lastSeen) return null;
  // An `x` of 10500 on a page 210 millimetres wide gives 105 / 210, so 50%, whatever size the page
  // is shown at.
  const left = `${(pen.x / unitsPerMillimetre / pen.pw) * 100}%` as const;
  const top = `${(pen.y / unitsPerMillimetre / pen.ph) * 100}%` as const;
  return <Text style={[styles.tag, { left, top }]}>{name}</Text>;
}

const styles = StyleSheet.create({
  tag: {
    position: 'absolute',
    marginLeft: 8,
    marginTop: 8,
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderRadius: 8,
    overflow: 'hidden',
    fontSize: 11,
    color: '#FFFFFF',
    backgroundColor: '#0096FFCC',
  },
});
