/** A mark on a student's page as the school keeps it; lengths in page pixels. */
export interface SavedMark {
  /** The box. */
  id: string;
  /** One of `MarkKind`; whatever is none of the drawn kinds is a picture. */
  className: string;
  /** The mark as it was saved, as JSON. */
  fullJson?: string;
  /** A brush stroke's points, as JSON. */
  pointArrayJson?: string;
  px?: number;
  py?: number;
  width?: number;
  height?: number;
  score?: number;
  url?: string;
  /** The question. */
  qbtId?: string;
}

/** What `fullJson` holds of a mark's look. */
export interface MarkLook {
  type?: string;
  content?: string;
  fontSize?: number;
  fontColor?: string;
  lineColor?: string;
  ellipseColor?: string;
  color?: string;
  width?: number;
  height?: number;
  lineWidth?: number;
  score?: number;
  isCorrect?: number;
}

/** A JSON text's value; a text that is none counts as absent. */
function parsed<T>(text: string | undefined): T | undefined {
  try {
    return text ? ((JSON.parse(text) as T | null) ?? undefined) : undefined;
  } catch {
    return undefined;
  }
}

export const lookOf = ({ fullJson }: SavedMark) => parsed<MarkLook>(fullJson) ?? {};

const lengthOf = (value: unknown) => Number(value) || 0;

/** A brush stroke as path data, `scale` units to a page pixel; "" without points. */
export function brushPath({ pointArrayJson, px, py }: SavedMark, scale: number): string {
  const points = parsed<({ x?: unknown; y?: unknown } | null)[]>(pointArrayJson);
  if (!Array.isArray(points)) return '';
  const left = lengthOf(px);
  const top = lengthOf(py);
  return points
    .map((point) => `${(lengthOf(point?.x) + left) * scale} ${(lengthOf(point?.y) + top) * scale}`)
    .map((point, place) => (place ? ' L' : 'M') + point)
    .join('');
}
