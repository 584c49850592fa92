import { memo } from 'react';
import Svg, { Path } from 'react-native-svg';
import type { InkPath } from './svgSurface';

interface InkLayerProps {
  paths: readonly InkPath[];
  /** The part of the page that it covers. */
  left: number;
  top: number;
  width: number;
  height: number;
  /** How many times larger than the page the layer is drawn. */
  fineness: number;
}

/** Vector paths on a page, painted only when one of them changes. */
export const InkLayer = memo(({ paths, left, top, width, height, fineness }: InkLayerProps) => (
  <Svg
    viewBox={`${left} ${top} ${width} ${height}`}
    preserveAspectRatio="none"
    style={{
      position: 'absolute',
      left: left * fineness,
      top: top * fineness,
      width: width * fineness,
      height: height * fineness,
    }}
  >
    {paths.map(({ d, stroke, strokeWidth }, place) => (
      <Path
        key={place}
        d={d}
        stroke={stroke}
        strokeWidth={strokeWidth}
        fill="none"
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    ))}
  </Svg>
));
InkLayer.displayName = 'InkLayer';

/** Only as large as it needs to be, since it is painted for every frame in which somebody writes. */
export function GrowingInk({ paths, fineness }: Pick<InkLayerProps, 'paths' | 'fineness'>) {
  if (paths.length === 0) return null;
  const margin = Math.max(...paths.map(({ strokeWidth }) => strokeWidth));
  const left = Math.floor(Math.min(...paths.map((path) => path.left)) - margin);
  const top = Math.floor(Math.min(...paths.map((path) => path.top)) - margin);
  const right = Math.ceil(Math.max(...paths.map((path) => path.right)) + margin);
  const bottom = Math.ceil(Math.max(...paths.map((path) => path.bottom)) + margin);
  return (
    <InkLayer paths={paths} left={left} top={top} width={right - left} height={bottom - top} fineness={fineness} />
  );
}
