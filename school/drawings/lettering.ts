import { glyphOf } from './glyphs';

interface Line {
  text: string;
  /** Where the middle of the line that it stands on lies. */
  x: number;
  y: number;
  /** A text that would be wider than `room` gets smaller. */
  size: number;
  room: number;
}

/** Writes a line with a round pen, pixel by pixel. */
export function letter({ text, x, y, size: wanted, room }: Line, ink: (x: number, y: number) => void) {
  const glyphs = [...text].map(glyphOf);
  const length = glyphs.reduce((sum, { width }) => sum + width, 0);
  const size = Math.min(wanted, room / length);
  const radius = Math.max(1, Math.round(size / 28));
  const dot = (centreX: number, centreY: number) => {
    for (let down = -radius; down <= radius; down++)
      for (let across = -radius; across <= radius; across++)
        if (Math.hypot(across, down) <= radius + 0.3) ink(Math.round(centreX) + across, Math.round(centreY) + down);
  };
  let left = x - (length * size) / 2;
  for (const { strokes, width } of glyphs) {
    for (const stroke of strokes) {
      stroke.forEach(([toX, toY], place) => {
        const [fromX, fromY] = stroke[Math.max(0, place - 1)]!;
        const steps = Math.ceil(Math.hypot(toX - fromX, toY - fromY) * size) + 1;
        for (let step = 0; step <= steps; step++)
          dot(
            left + (fromX + ((toX - fromX) * step) / steps) * size,
            y + (fromY + ((toY - fromY) * step) / steps) * size,
          );
      });
    }
    left += width * size;
  }
}
