/** A tick, a cross and a tick that is crossed, as a red pen draws them. */
const shapes: Record<string, string> = {
  right: 'M14 56q14 10 22 28Q52 40 90 14',
  error: 'M20 18q34 26 58 66M82 16Q48 40 18 84',
  fault: 'M14 56q14 10 22 28Q52 40 90 14M56 30l26 28',
};

/** `type` is that of the mark, such as "right3". */
export function drawVerdict(type: string): string | undefined {
  const path = shapes[type.replace(/\d+$/, '')];
  return (
    path &&
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100"><path d="${path}" fill="none" stroke="#ff0400" ` +
      `stroke-width="7" stroke-linecap="round" stroke-linejoin="round"/></svg>`
  );
}
