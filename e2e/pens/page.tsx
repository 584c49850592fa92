/*
 * Runs the pen module and its page views in a bare page and puts one object on `globalThis`
 * through which tests drive them. Signing in stores the person, passes the settings to the manager
 * and connects the pen. Events flow back into a list, and a lost connection starts a new attempt
 * for whoever is signed in then. Views are rendered on demand, and their pixels can be measured.
 */
import { createRoot } from 'react-dom/client';
import type { StrokeForm } from '@/domain/pens/stroke';
import { files } from '@/platform/files/files';
import type { SmartPenEvent } from '@/platform/pen/contract';
import type { PageInfo, PageViewCommands, PageViewInputs } from '@/platform/pen/pointCanvas';
import { PointCanvasView } from '@/platform/pen/PointCanvasView';
import { onSmartPenEvent, SmartPenManager } from '@/platform/pen/smartPenManager';
import { strokeFiles } from '@/platform/pen/strokeFiles';

export interface Person {
  account: string;
  token: string;
  owner: string;
  /** Connected again whenever it is lost. */
  mac?: string;
  /** Pages whose touch is a command; on 922-5 student numbers are read. */
  commands?: { tkPages: Record<string, number>; discernPages: string[]; ignorePages: string[] };
}

const api = `${location.origin}/oew/api/qbms/strokeRest`;
/**
 * Shared by `apply` and `reconnect`. A delayed reconnection reads it only when it runs, so it
 * never uses the pen of a person who has left.
 */
let person: Person | undefined;

/**
 * Without an argument it signs out: account, token and owner become empty, and writers and
 * commands are cleared.
 */
function apply(next?: Person) {
  person = next;
  SmartPenManager.setAccount?.(person?.account ?? '');
  const { token = '', owner = '' } = person ?? {};
  const { tkPages = {}, discernPages = [], ignorePages = [] } = person?.commands ?? {};
  const url = `${api}/addTeacherStrokes`;
  // Tells the manager whose writing comes from this pen; without a pen the table is empty.
  const writers = person?.mac ? { [person.mac]: owner } : {};
  // The arguments count by position, and several neighbours are empty objects of the same look, so
  // a shifted one is easily overlooked.
  SmartPenManager.setOtherData(
    url,
    token,
    owner,
    {},
    {},
    {},
    {},
    [],
    discernPages,
    writers,
    tkPages,
    {},
    600000,
    ignorePages,
  );
}

const events: SmartPenEvent[] = [];
const longestList = 1000;

function reconnect() {
  if (person?.mac) SmartPenManager.connect(person.mac, 10, 500, 180000);
}

onSmartPenEvent((event) => {
  events.push(event);
  // Drops the oldest event beyond 1000, so a long benchmark does not fill the memory. Places in
  // the list shift from then on.
  if (events.length > longestList) events.shift();
  // Any status above 1 counts as a lost connection. The pause of 200 ms keeps failing attempts
  // from following each other without a break.
  const isLost = event.eventName === 'connectPenStatus' && event.connectPenStatus > 1;
  if (isLost) setTimeout(reconnect, 200);
});

const views: PageViewCommands[] = [];
const root = createRoot(document.querySelector('#root')!);

/** The pen module and page views without the screens around them, for benchmarks and tests that are about points. */
const pens = {
  manager: SmartPenManager,
  events,
  views,
  signIn(next: Person) {
    // Must come before `reconnect`, which takes the pen from the stored person.
    apply(next);
    reconnect();
  },
  signOut() {
    // The event of this disconnection may schedule a reconnection, but by the time that runs
    // `apply` has cleared the person, and nothing happens.
    SmartPenManager.disconnect();
    apply();
  },
  /** Shows a page of one or more writers, one over the other. */
  show(pageInfos: Partial<PageInfo>[], width = 360, inputs: Partial<PageViewInputs> = {}) {
    // All views lie at the same corner, later ones on top. Only the first has a background, so the
    // ink below stays visible. The height follows A4: a width of 360 gives 509. Fields of
    // `pageInfo` override the defaults.
    root.render(
      pageInfos.map((pageInfo, place) => (
        <PointCanvasView
          key={place}
          ref={(view) => {
            // React passes null when it detaches a view, and the entry then stays. Only places of
            // the latest `show` are meaningful.
            if (view) views[place] = view;
          }}
          penWidth={1}
          {...inputs}
          style={{ position: 'absolute', left: 0, top: 0, width, height: Math.round((width * 297) / 210) }}
          pageInfo={{
            token: '',
            userId: '',
            userName: '',
            pageId: 0,
            pageType: 'Paper_A4P',
            pageTypeInt: 5,
            pageBgpUrl: '',
            downloadUrl: '',
            isQueryHistory: 1,
            isQueryAll: 1,
            transparentBackground: place > 0,
            ...pageInfo,
          }}
        />
      )),
    );
  },
  hide: () => root.render(null),
  /** How many pixels of a view are ink. */
  ink(place = 0): number {
    const canvas = document.querySelectorAll('canvas')[place];
    // Reading an area without width would throw, so a missing or still empty canvas counts as
    // having no ink.
    if (!canvas?.width) return 0;
    const { data } = canvas.getContext('2d')!.getImageData(0, 0, canvas.width, canvas.height);
    // Every fourth byte is a pixel's opacity, so ink of any colour counts. On an opaque background
    // every pixel would.
    return data.filter((value, index) => index % 4 === 3 && value > 0).length;
  },
  /** Whether a view, or a picture in a file, is dark at these places, given in millimetres. */
  async isDarkAt(places: number[][], picture?: string) {
    let canvas = document.querySelector('canvas')!;
    if (picture) {
      const image = Object.assign(new Image(), { src: `data:image/jpeg;base64,${await files.readBase64(picture)}` });
      // Before decoding, the picture's size is not yet known and drawing it could leave the canvas
      // blank.
      await image.decode();
      canvas = Object.assign(document.createElement('canvas'), { width: image.width, height: image.height });
      canvas.getContext('2d')!.drawImage(image, 0, 0);
    }
    // Pixels per millimetre on a sheet 210 mm wide. With a canvas of 420 pixels, the place [10,
    // 20] is read at pixel (20, 40).
    const scale = canvas.width / 210;
    return places.map(([x, y]) => {
      const [red, , , alpha] = canvas.getContext('2d')!.getImageData(x! * scale, y! * scale, 1, 1).data;
      // A fully transparent pixel also has red 0, so opacity is needed to tell it from dark ink.
      return red! < 128 && alpha! > 0;
    });
  },
  /** Writing of others, as the app gets it over its websocket. */
  async receive(form: StrokeForm) {
    const path = await strokeFiles.write(JSON.stringify(form));
    // The manager takes a path and not the content, so the file may be deleted only after it has
    // finished.
    await SmartPenManager.insertPointData(path);
    await strokeFiles.delete(path);
  },
};
export type Pens = typeof pens;

declare global {
  var pens: Pens;
}
globalThis.pens = pens;

SmartPenManager.bindServiceListener();
// Runs for as long as the page is open, whether or not somebody is signed in.
setInterval(() => {
  SmartPenManager.checkInterval();
  SmartPenManager.checkUploadPointData();
}, 5000);
