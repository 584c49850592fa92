/** With its dot, of a file's name or address. That may be signed: what follows "?" says nothing about the file. */
export const endingOf = (path: string) => /(\.\w+)(\?|$)/.exec(path)?.[1] ?? '';
/** A file's kind: its ending in lower case without the dot, or the whole text when it has none. */
export const fetchFileExtension = (path = '') => (endingOf(path).slice(1) || path).toLowerCase();
export const isPdf = (path: string) => fetchFileExtension(path) === 'pdf';

/** Without what a signature adds to it. */
export const plainAddress = (address = '') => address.split('?')[0]!;

/** The last segment of a path. */
export const fileNameOf = (path: string) => path.slice(path.lastIndexOf('/') + 1);

/** The last segment of an endpoint's path: the name under which its replies are cached. */
export const fetchQueryPathKey = fileNameOf;

/** A student number as shown: its last two digits. */
export const handlerShowStudentNumb = (number?: string | number | null) =>
  number === undefined || number === null || number === '' ? '' : String(number).slice(-2).padStart(2, '0');

/** Names of two characters are spread to line up with those of three. */
export const handlerShowStudentName = (name = '') => ([...name].length === 2 ? [...name].join('\u3000') : name);

/** The longest beginning within `limit`, where a wide character weighs 2. */
export function reBytesStr(text: string, limit: number): string {
  let weight = 0;
  for (let i = 0; i < text.length; i++) {
    weight += text.charCodeAt(i) > 255 ? 2 : 1;
    if (weight > limit) return text.slice(0, i);
  }
  return text;
}

/** Phones take 255 bytes, three of them for a Chinese character; a download has an ending more until it is complete. */
const longestFileName = 75;
const longestSheetName = 31;

/** A name for a file made of a text from outside: never a path, never empty. */
export function safeFileName(text: string): string {
  const clean = text.replace(/[/\\:*?"<>|\u0000-\u001f\u007f]/g, '_').trim();
  if (/^\.*$/.test(clean)) return '_';
  const ending = /\.\w{1,8}$/.exec(clean)?.[0] ?? '';
  const short = clean.length <= longestFileName ? clean : clean.slice(0, longestFileName - ending.length) + ending;
  // Half a character, as a cut may leave it, can't stand in an address.
  return short.replace(/[\uD800-\uDFFF]/gu, '_');
}

export const safeSheetName = (text: string) =>
  safeFileName(text).replace(/[[\]]/g, '_').replace(/^'|'$/g, '_').slice(0, longestSheetName);

function decoded(segment: string) {
  try {
    return decodeURIComponent(segment);
  } catch {
    return segment;
  }
}

/** The name under which a link's file is kept on the device. */
export const downloadName = (link: string) => safeFileName(decoded(link.split(/[?#]/)[0]!.split('/').at(-1)!));
