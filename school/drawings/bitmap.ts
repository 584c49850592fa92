import type { Bitmap } from './sheet';

/** The markers from C0 to CF begin a frame, but for three that hold tables. */
const beginsFrame = (marker: number) => marker >> 4 === 0xc && ![0xc4, 0xc8, 0xcc].includes(marker);

export function bitmapOf(bytes: Buffer): Bitmap | undefined {
  if (bytes.length < 24) return undefined;
  if (bytes.toString('latin1', 1, 4) === 'PNG')
    return { type: 'png', bytes, width: bytes.readUInt32BE(16), height: bytes.readUInt32BE(20) };
  if (bytes.readUInt16BE(0) !== 0xffd8) return undefined;
  for (let place = 2; place + 9 <= bytes.length; place += 2 + bytes.readUInt16BE(place + 2))
    if (beginsFrame(bytes[place + 1]!))
      return { type: 'jpeg', bytes, width: bytes.readUInt16BE(place + 7), height: bytes.readUInt16BE(place + 5) };
  return undefined;
}

/** The picture in a `data:` address. Its first bytes say what it is: the apps label a JPEG as PNG. */
export function bitmapAt(address: string): Bitmap | undefined {
  const label = /^data:image\/[\w+.-]+;base64,/i.exec(address)?.[0];
  const bitmap = label ? bitmapOf(Buffer.from(address.slice(label.length), 'base64')) : undefined;
  return bitmap?.width && bitmap.height ? bitmap : undefined;
}
