/** What an element shows, drawn once more. */
export async function drawnElement(element: HTMLElement): Promise<HTMLCanvasElement> {
  const { default: html2canvas } = await import('html2canvas-pro');
  const { width, height } = element.getBoundingClientRect();
  const canvas = document.createElement('canvas');
  canvas.width = Math.ceil(width) * devicePixelRatio;
  canvas.height = Math.ceil(height) * devicePixelRatio;
  return html2canvas(element, {
    canvas,
    useCORS: true,
    logging: false,
    // It first copies the whole page: of a drawing every style of every line, and for a frame with a PDF Safari waits for ever.
    ignoreElements: (other) => other.matches('svg, iframe') && !element.contains(other),
  });
}
