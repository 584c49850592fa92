/** What an element shows, drawn once more. */
export async function drawnElement(element: HTMLElement): Promise<HTMLCanvasElement> {
  const { default: html2canvas } = await import('html2canvas');
  const { width, height } = element.getBoundingClientRect();
  const canvas = document.createElement('canvas');
  canvas.width = Math.ceil(width) * devicePixelRatio;
  canvas.height = Math.ceil(height) * devicePixelRatio;
  // The library cuts a picture to its own size, for which Safari gives a vector drawing's size on the page.
  const brush = canvas.getContext('2d')!;
  const draw = brush.drawImage.bind(brush);
  brush.drawImage = (picture: CanvasImageSource, ...place: number[]) =>
    draw(picture, ...(place.slice(-4) as [number, number, number, number]));
  return html2canvas(element, {
    canvas,
    useCORS: true,
    // It first copies the whole page: of a drawing every style of every line, and for a frame with a PDF Safari waits for ever.
    ignoreElements: (other) => other.matches('svg, iframe') && !element.contains(other),
  });
}
