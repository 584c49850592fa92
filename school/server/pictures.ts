/*
 * Turns the path of a URL into a file to send. A table pairs patterns with functions that draw a
 * picture, build a PDF or page, or read stored bytes; fileAt walks it in order and takes the first
 * result that isn't falsy. sendPicture hands that file to sendFile, along with whether the path
 * belongs to lasting content. A lookup that fails ends as undefined from fileAt and false from
 * sendPicture, so the caller can still try something else.
 */
import { readFile } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { drawBanner } from '../drawings/banner';
import { drawVerdict } from '../drawings/markPicture';
import { drawQrCard } from '../drawings/qrPicture';
import { pdfOf } from '../drawings/sheetPdf';
import { drawSheet } from '../drawings/sheetPicture';
import { unsealed } from '../plain/seal';
import { qrCaptions } from '../rules/account/qrCaptions';
import { sheetAt } from '../rules/pages/pagePictures';
import { documentAt } from '../rules/papers/documents';
import type { School } from '../school';
import { seededVideo } from '../seed/lessons';
import type { StoredFile } from '../stores/storedFiles';
import { agreementPage } from './agreements';
import { drawGamePage } from './gamePage';
import { sendFile } from './sendFile';

const icon =
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 64"><rect width="64" height="64" rx="14" fill="#0096ff"/>' +
  '<path d="M16 46l4-14 20-20 10 10-20 20z" fill="#fff"/><path d="M14 52h36" stroke="#fff" stroke-width="4" stroke-linecap="round"/></svg>';

/**
 * An absent or empty drawing is passed on as it is, so fileAt counts it as not found instead of
 * sending an empty picture.
 */
const svg = (bytes: string | undefined) => bytes && { type: 'image/svg+xml', bytes };

type Found = StoredFile | '' | false | undefined;
/**
 * The name is the pattern's first group, or '' where the pattern has none or the group took no
 * part.
 */
type Drawing = (name: string, school: School, url: URL) => Found | Promise<Found>;

/** What the school draws when it is asked for, by the beginning of its path. */
const drawings: [path: RegExp, draw: Drawing][] = [
  [/^\/icon\.svg$/, () => svg(icon)],
  [/^\/banners\/\d+-(\d+)\.svg$/, (index) => svg(drawBanner(Number(index)))],
  [/^\/banners\/lesson\.mp4$/, () => ({ type: 'video/mp4', bytes: seededVideo() })],
  [
    /^\/lesson\.png$/,
    async () => ({ type: 'image/png', bytes: await readFile(`${__dirname}/../../assets/image/tab/home_fun_6@2x.png`) }),
  ],
  [/^\/captcha\/([\w-]+)\.svg$/, (id, { captchas }) => svg(captchas.picture(id))],
  [/^\/marks\/(\w+)\.svg$/, (type) => svg(drawVerdict(type))],
  [
    /^\/pages\/([\w-]+)\.svg$/,
    (name, { db }) => {
      const sheet = sheetAt(db, name);
      return sheet && svg(drawSheet(sheet));
    },
  ],
  [
    /^\/papers\/([\w-]+)\.pdf$/,
    async (name, { db }) => {
      const sheets = documentAt(db, name);
      // An empty list is truthy, so its length is tested; without sheets the result is false and
      // no PDF is made.
      return sheets.length > 0 && { type: 'application/pdf', bytes: await pdfOf(sheets) };
    },
  ],
  [
    /^\/qr\/(\w+)\.png$/,
    (id, { db, qrRecords }, { origin }) => {
      // Expired records aren't found, so an expired code gets no picture here.
      const record = qrRecords.find(id);
      // The code carries a whole address, built on the host by which the picture itself was asked
      // for.
      return record && { type: 'image/png', bytes: drawQrCard(`${origin}/qr?smQrId=${id}`, qrCaptions(db, record)) };
    },
  ],
  [
    /^\/games\/([\w-]+)\.svg$/,
    (name, { db }) => {
      // The path holds the sealed form, which has to be opened before a run can be looked up by
      // it.
      const run = db.gameRuns.find(unsealed(name));
      return run && svg(drawGamePage(run));
    },
  ],
  [
    /^\/oos2\/vtnr\/html\/attention\/(?:icon\/)?(ranking|report|train|trophy|propaganda)\.png$/,
    async (name) => ({
      type: 'image/png',
      bytes: await readFile(`${__dirname}/../../assets/image/games/${name}@2x.png`),
    }),
  ],
  [/^\/site(?:\/(\w*))?$/, (name, _, { searchParams }) => agreementPage(name, searchParams.get('type'))],
  [/^(\/files\/.+)$/, (path, { files }) => files.find(path) ?? files.findNamed(path)],
];

/** Paths that stand for the same content for ever; a work's document changes with its questions. */
const lasting = /^\/(files|pages|qr|marks|oos2|banners)\/|^\/icon\./;

/** What anybody gets who asks for this address. */
export async function fileAt(school: School, url: URL): Promise<StoredFile | undefined> {
  for (const [path, draw] of drawings) {
    const match = path.exec(url.pathname);
    // For /banners/3-12.svg the group is '12', so drawBanner gets 12. The await covers drawings
    // that read files as well as plain ones.
    const file = match && (await draw(match[1] ?? '', school, url));
    if (file) return file;
  }
  return undefined;
}

/** Gives false when the school has no such picture or file. */
export async function sendPicture(school: School, request: IncomingMessage, response: ServerResponse, url: URL) {
  const file = await fileAt(school, url);
  if (file) sendFile(request, response, file, lasting.test(url.pathname));
  // True means that the response has been used, and the caller must not write to it again.
  return !!file;
}
