/** Longest side that is searched: larger pictures only cost time. */
const longestSide = 1600;

const canvas = document.createElement('canvas');

/** The text of a QR code in a picture or video, or an empty one. */
export async function readCode(picture: CanvasImageSource, width: number, height: number): Promise<string> {
  const { default: jsQR } = await import('jsqr');
  const scale = Math.min(1, longestSide / Math.max(width, height));
  canvas.width = Math.max(1, Math.round(width * scale));
  canvas.height = Math.max(1, Math.round(height * scale));
  const context = canvas.getContext('2d', { willReadFrequently: true })!;
  context.drawImage(picture, 0, 0, canvas.width, canvas.height);
  const { data } = context.getImageData(0, 0, canvas.width, canvas.height);
  return jsQR(data, canvas.width, canvas.height)?.data ?? '';
}
