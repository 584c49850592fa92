/**
 * The pictures that are a shape from `glyph/` in a colour, or on a tile or disc. Names are those of the PNG files
 * under `assets/`; pictures with a drawing of their own are SVG files in the folders beside this one.
 */
import { readFileSync } from 'node:fs';

/**
 * Flat colours for glyphs, lines and text. Some share a name with a pair in `tones`: the constant
 * `red` is one colour, while the string 'red' given to `tile` or `disc` picks the gradient.
 */
const blue = '#0096FF';
const dark = '#000E18';
const grey = '#ACACAC';
const pale = '#C9D1D8';
const slate = '#5F7285';
const red = '#FF5252';
const yellow = '#FFB81C';
const white = '#FFFFFF';

/**
 * Pairs for gradients, the lighter colour first. `tile`, `card` and `choice` take the key and fail
 * while destructuring if it isn't here; `disc` takes an unknown key for a CSS colour.
 */
const tones = {
  blue: ['#43B9FF', '#0086F0'],
  sky: ['#5CD6F5', '#12AEDB'],
  green: ['#52DDA8', '#14B67E'],
  orange: ['#FFB950', '#FF8D1A'],
  red: ['#FF958C', '#F4594F'],
  violet: ['#A396FF', '#6C5CF2'],
  grey: ['#A9BACB', '#7E93A8'],
};

/**
 * Takes off the outer svg tags and the comments, so that what is left can stand inside another
 * picture; the `s` flag lets a comment run over several lines. The path hangs on this module's
 * place, not on the working directory. A glyph that doesn't exist throws, and as the tables below
 * are built on loading, one wrong name stops the whole module from loading.
 */
const shape = (name) =>
  readFileSync(new URL(`glyph/${name}.svg`, import.meta.url), 'utf8').replace(/<svg[^>]*>|<\/svg>|<!--.*?-->/gs, '');

/**
 * The viewBox equals width and height, so one unit in `content` is one pixel of the picture. Width
 * and height must stay next to each other and before the viewBox, because `wide` finds them by
 * that pattern and doubles only them.
 */
const svg = (width, height, content) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content}</svg>`;

/**
 * Puts a glyph, drawn on a field of 256 by 256, into a square of `size` whose upper left corner is
 * at x, y; a size of 64 scales by 0.25. Transforms work from right to left: the glyph turns about
 * its own middle first, then shrinks, then moves, so a turn doesn't shift it. The colour is set as
 * `fill` for shapes that inherit it and as `color` for those that use currentColor.
 */
const place = (glyph, x, y, size, colour, turn = 0) =>
  `<g transform="translate(${x} ${y}) scale(${size / 256}) rotate(${turn} 128 128)" color="${colour}" fill="${colour}">${shape(glyph)}</g>`;

/**
 * The coordinates are fractions of the filled shape's box, so the same slope from the upper left
 * fits any size. The callers here all use the id 'a', which works because each picture is a
 * document of its own; two gradients in one picture would need different ids.
 */
const gradient = (id, [from, to]) =>
  `<linearGradient id="${id}" x1="0" y1="0" x2="0.6" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`;

/** One colour on nothing, so that the app may tint it; `grow` above 1 uses up the margin that every glyph has. */
const plain = (glyph, size, colour = dark, { grow = 1, turn = 0 } = {}) =>
  svg(size, size, place(glyph, (size * (1 - grow)) / 2, (size * (1 - grow)) / 2, size * grow, colour, turn));

/**
 * A white glyph on a rounded square. Its margins of 0.18 on both sides and its 0.64 add up to the
 * full width: at 45 the glyph is 28.8 wide and starts at 8.1. Change one share and the other must
 * follow, or the glyph leaves the middle.
 */
const tile = (glyph, tone, size = 45) =>
  svg(
    size,
    size,
    `<defs>${gradient('a', tones[tone])}</defs><rect width="${size}" height="${size}" rx="${size * 0.31}" fill="url(#a)"/>` +
      place(glyph, size * 0.18, size * 0.18, size * 0.64, white),
  );

/**
 * `fill` is the name of a tone, which gives a gradient, or else any CSS colour, used flat. The
 * tone goes first: 'green' means the pair in `tones`, not CSS green. `inner` is the glyph's share
 * of the width, and the rest is split evenly: 50 with 0.6 gives a glyph of 30 that starts at 10.
 */
const disc = (glyph, size, fill, { colour = white, inner = 0.6, turn = 0 } = {}) =>
  svg(
    size,
    size,
    (tones[fill] ? `<defs>${gradient('a', tones[fill])}</defs>` : '') +
      `<circle cx="${size / 2}" cy="${size / 2}" r="${size / 2}" fill="${tones[fill] ? 'url(#a)' : fill}"/>` +
      place(glyph, (size * (1 - inner)) / 2, (size * (1 - inner)) / 2, size * inner, colour, turn),
  );

/** A button that lies over a written page. */
const overPage = (glyph, size = 29, turn = 0) => disc(glyph, size, 'rgba(0,14,24,0.55)', { turn, inner: 0.62 });

/** The small solid arrow of drop-down labels, 5:3. */
const arrow = (colour, up = false) =>
  svg(
    15,
    9,
    `<path d="${up ? 'M2 7.5 7.5 1.8 13 7.5Z' : 'M2 1.5 7.5 7.2 13 1.5Z'}" fill="${colour}" stroke="${colour}" stroke-width="2" stroke-linejoin="round"/>`,
  );

/**
 * Eight bars around a circle, 45 degrees apart, whose opacity climbs from 0.16 to 0.16 + 7 × 0.12
 * = 1. The picture itself stands still; the rising opacity only suggests the direction.
 */
const spinner = (size, colour) =>
  svg(
    size,
    size,
    [0, 1, 2, 3, 4, 5, 6, 7]
      .map((step) => {
        // `reach` is the width of a bar. At size 28 the middle is 14 and a bar is 2.52 wide.
        const [middle, reach] = [size / 2, size * 0.09];
        // Each bar is drawn at twelve o'clock and then turned clockwise about the middle. The
        // strongest, step 7, ends at 315 degrees, right beside the faintest at the top.
        return `<rect x="${middle - reach / 2}" y="${size * 0.05}" width="${reach}" height="${size * 0.25}" rx="${reach / 2}" fill="${colour}" opacity="${0.16 + step * 0.12}" transform="rotate(${step * 45} ${middle} ${middle})"/>`;
      })
      .join(''),
  );

/**
 * A schoolbook's cover. It takes the two colours themselves instead of a tone's name, so a book
 * may have a pair that `tones` lacks. Later shapes cover earlier ones, so the order counts: back,
 * edge of the pages, front, fold, then the glyph and two strokes in place of a title. The glyph of
 * 28 at 23, 22 shares its middle, 37, 36, with the pale circle behind it.
 */
const book = (glyph, [from, to]) =>
  svg(
    64,
    91,
    `<defs>${gradient('a', [from, to])}</defs>
    <path d="M6 3h52a4 4 0 0 1 4 4v80a4 4 0 0 1-4 4H8a6 6 0 0 1-6-6V7a4 4 0 0 1 4-4Z" fill="${to}"/>
    <path d="M6 82h56v6H8a3 3 0 0 1-2-6Z" fill="#fff"/><path d="M8 85h54" stroke="#D5DEE6" stroke-width=".8"/>
    <path d="M6 0h54a4 4 0 0 1 4 4v78H8a6 6 0 0 0-6 5V4a4 4 0 0 1 4-4Z" fill="url(#a)"/>
    <path d="M9 0v82" stroke="#000E18" stroke-opacity=".14" stroke-width="2"/>
    <circle cx="37" cy="36" r="19" fill="#fff" fill-opacity=".22"/>${place(glyph, 23, 22, 28, white)}
    <path d="M24 66h26M29 72h16" stroke="#fff" stroke-opacity=".75" stroke-width="2.4" stroke-linecap="round"/>`,
  );

/** Where a photo is added; fills the tile that the app lays out. */
const photoTile = (glyph, width, height) =>
  svg(
    width,
    height,
    `<rect x="1" y="1" width="${width - 2}" height="${height - 2}" rx="8" fill="#F4F9FD" stroke="#B5D8F3" stroke-width="1.5" stroke-dasharray="5 4"/>` +
      place(glyph, width / 2 - 15, height / 2 - 15, 30, '#7DBDEE'),
  );

/**
 * `y` is the line on which the characters stand, not their top. The text goes in unescaped, so a
 * `&` or `<` must be given as an entity. It stays text and isn't turned into outlines: whoever
 * draws the picture needs the font, and another one may change the widths. Nothing here measures
 * or wraps, so callers pick sizes that fit.
 */
const words = (text, x, y, size, colour, { weight = 700, anchor = 'start' } = {}) =>
  `<text x="${x}" y="${y}" font-family="Noto Sans CJK SC, sans-serif" font-size="${size}" font-weight="${weight}" text-anchor="${anchor}" fill="${colour}">${text}</text>`;

/** A picture that is a button by itself: icon, what it does, how. */
const choice = (glyph, tone, title, detail) =>
  svg(
    343,
    77,
    `<defs>${gradient('a', tones[tone])}</defs>
    <rect x=".75" y=".75" width="341.5" height="75.5" rx="12" fill="${tones[tone][0]}" fill-opacity=".1" stroke="${tones[tone][0]}" stroke-opacity=".45"/>
    <rect x="16" y="15.5" width="46" height="46" rx="14" fill="url(#a)"/>${place(glyph, 25, 24.5, 28, white)}
    ${words(title, 76, 36, 17, dark)}${words(detail, 76, 57, 12, slate, { weight: 400 })}${place('caret-right-bold', 308, 29, 19, tones[tone][1])}`,
  );

/**
 * The clip rounds the corners and also cuts off whatever sticks out, such as the two pale circles,
 * whose places follow from the height: at 355 by 82 the first has its middle at 293.5, 32.8 and a
 * radius of 69.7. `content` comes last and so lies above them, but inside the clip; the weekly
 * cards' big glyph is cut by it too.
 */
const card = (width, height, tone, content, radius = 12) =>
  svg(
    width,
    height,
    `<defs>${gradient('a', tones[tone])}<clipPath id="card"><rect width="${width}" height="${height}" rx="${radius}"/></clipPath></defs>
    <g clip-path="url(#card)"><rect width="${width}" height="${height}" fill="url(#a)"/>
    <circle cx="${width - height * 0.75}" cy="${height * 0.4}" r="${height * 0.85}" fill="#fff" opacity=".1"/><circle cx="${width - height * 0.3}" cy="${height}" r="${height * 0.6}" fill="#fff" opacity=".1"/>
    ${content}</g>`,
  );

/** A card whose words stay sharp at twice its size, on tablets. */
const wide = (...given) =>
  card(...given).replace(
    /width="(\d+)" height="(\d+)"/,
    (_, width, height) => `width="${2 * width}" height="${2 * height}"`,
  );

/** Ground of a weekly paper's card; title at the left and button at the right are the app's. */
const weeklyCard = (glyph, tone) => card(355, 82, tone, `<g opacity=".3">${place(glyph, 196, 4, 84, white, -12)}</g>`);

/**
 * The text's middle lies 6 left of the label's, to leave room for the caret. The width has to be
 * picked to suit the text: four characters of 13 are 52 wide, so on 96 they run from 16 to 68 and
 * the caret's box starts at 75. A radius of 15, half the height, makes the ends round.
 */
const label = (text, width, tone) =>
  card(
    width,
    30,
    tone,
    words(text, width / 2 - 6, 20, 13, white, { anchor: 'middle' }) +
      place('caret-right-bold', width - 21, 9, 12, white),
    15,
  );

/**
 * Made for two characters: at size 11 they take 22 of the 34, while a third would leave almost no
 * margin.
 */
const tag = (text, tone) => card(34, 17, tone, words(text, 17, 12.6, 11, white, { anchor: 'middle' }), 8);

/**
 * The outer group gives the rings their red stroke and no fill. The inner one takes the stroke off
 * again, since the text would otherwise inherit it and grow fat. Four characters of 13.5 are 54
 * wide, about as much as the inner ring, so a longer text would run across it.
 */
const stamp = (text) =>
  svg(
    70,
    70,
    `<g transform="rotate(-18 35 35)" fill="none" stroke="${red}" opacity=".8"><circle cx="35" cy="35" r="31" stroke-width="2.4"/><circle cx="35" cy="35" r="26.5" stroke-dasharray="2.5 2.5"/>
    <g stroke="none">${words(text, 35, 40, 13.5, red, { anchor: 'middle' })}</g></g>`,
  );

/**
 * A paper's layout by its code: writing space (0 none, 1 under each question, 2 beside the questions), a strip for
 * notes (1) and two columns (1).
 */
function pageLayout([space, notes, columns]) {
  // A bar in place of a line of print. The radius is half the height, so its ends are round at any
  // thickness.
  const line = (x, y, width, colour = '#CBD5DE', height = 5) =>
    `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${height / 2}" fill="${colour}"/>`;
  // The dashed field in which a pupil would write.
  const writing = (x, y, width, height) =>
    `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="4" fill="#EAF6FF" stroke="#8FD0FF" stroke-dasharray="4 3"/>`;
  // A dot for the number and two bars, the second 70% as long as the first. At a width of 200 the
  // bars are 186 and 130.2 long. The whole is 16 high, on which the distances below rely.
  const question = (x, y, width) =>
    `<circle cx="${x + 4}" cy="${y + 3}" r="4" fill="${blue}"/>${line(x + 14, y, width - 14)}${line(x + 14, y + 11, (width - 14) * 0.7)}`;

  // Where the questions must end. The strip for notes starts at 256, so 252 leaves a gap of 4;
  // without it they may go down to 300, where the strip would have ended. The code is a string
  // taken apart into characters, hence the comparison with '1' and not with 1.
  const bottom = notes === '1' ? 252 : 300;
  // Left edges of the columns. Writing space beside the questions takes the right half, so it
  // overrules the second column: '211' gives one column, '111' gives two.
  const xs = columns === '1' && space !== '2' ? [18, 124] : [18];
  // Half a sheet or the whole: 18 + 94 + a gap of 12 is 124, where the second column starts, and
  // both 124 + 94 and 18 + 200 end at 218.
  const width = space === '2' || columns === '1' ? 94 : 200;
  // How many questions fit below the heading, with at least 62 for one that has writing space
  // under it and 32 for one without. '111' has 192 / 62, so 3 to a column; '000' has 240 / 32, so
  // 7.
  const questions = Math.floor((bottom - 60) / (space === '1' ? 62 : 32));
  // Rounding down leaves some height over, and this spreads it among the rows: 192 / 3 = 64 for
  // '111', about 34.3 for '000'.
  const step = (bottom - 60) / questions;
  // Title and subtitle, both centred on 118, the middle of the sheet.
  let content = line(68, 20, 100, '#5F7285', 8) + line(48, 36, 140, '#E1E8EE', 5);
  for (const x of xs)
    for (let row = 0; row < questions; row++) {
      const y = 60 + row * step;
      content += question(x, y, width);
      // The field starts 6 below the question's second bar and ends 10 above the next question:
      // with a step of 64 it is 32 high. The least step of 62 keeps its height at 30 or more.
      if (space === '1') content += writing(x + 14, y + 22, width - 14, step - 32);
    }
  // One field for all questions, outside the loop. It ends 8 above `bottom`, as the line between
  // two columns does.
  if (space === '2') content += writing(124, 56, 94, bottom - 64);
  // The strip is 44 high from 256 on: a short yellow heading and two thin lines to write on.
  if (notes === '1')
    content +=
      `<rect x="18" y="256" width="200" height="44" rx="6" fill="#FFF6E3"/>` +
      line(28, 266, 40, yellow) +
      line(28, 279, 180, '#F3DFB4', 2) +
      line(28, 290, 180, '#F3DFB4', 2);
  // Runs at 118, halfway between the first column's end at 112 and the second's start at 124. With
  // writing space beside the questions there is no second column, so no line either.
  if (columns === '1' && space !== '2') content += `<path d="M118 60v${bottom - 68}" stroke="#E1E8EE"/>`;
  // The sheet is drawn last but put before the content, or it would cover it. Its offset of half a
  // unit lets the border, 1 wide, fall on whole pixels.
  return svg(236, 318, `<rect x=".5" y=".5" width="235" height="317" rx="8" fill="#fff" stroke="#DCE4EB"/>${content}`);
}

/**
 * Pictures that go straight into `image/`. A key is the file's name, so renaming one renames the
 * picture. Several keys share one drawing on purpose of their names alone, such as `share_1` and
 * `wechat`; changing one leaves the other as it is.
 */
const registry = {
  back: plain('caret-left-bold', 23),
  back_white: plain('caret-left-bold', 23, white),
  close: plain('x-bold', 23),
  pop_close: plain('x-bold', 24, slate),
  right_close: plain('x-bold', 14, slate, { grow: 1.35 }),
  more_menu: plain('list-bold', 18, dark, { grow: 1.2 }),
  share: plain('share-network-bold', 23),
  fenxiang_white: plain('share-network-bold', 23, white),
  search: plain('magnifying-glass-bold', 18, grey),
  search_more: plain('sliders-horizontal-bold', 20),
  me_setting: plain('gear-six', 24),
  jubao: plain('shield-warning', 24),

  choise_nomal: plain('circle', 24, '#B9C4CE'),
  choise_selected: plain('check-circle-fill', 24, blue),
  choise_disabled: plain('circle-duotone', 24, pale),
  choise_dis: plain('check-circle-fill', 24, pale),
  button_default: plain('circle', 20, '#B9C4CE'),
  button_select: plain('radio-button-fill', 20, blue),
  select_r: plain('check-bold', 20, blue),
  select_w: plain('x-bold', 20, red),
  eye_open: plain('eye', 24, slate),
  eye_close: plain('eye-closed', 24, slate),
  clear: plain('x-circle-fill', 20, pale),
  keyboard_delete: plain('backspace', 28),
  steper_0: plain('minus-bold', 20, blue),
  steper_1: plain('plus-bold', 20, blue),
  arrow_down: arrow(slate),
  arrow_up: arrow(slate, true),
  arrow_down_white: arrow(white),
  arrow_up_white: arrow(white, true),
  fold_arrow_down: plain('caret-down-bold', 18, slate),
  fold_arrow_up: plain('caret-up-bold', 18, slate),
  row_right: plain('caret-right-bold', 18, '#B4BFC9'),
  row_arrow: plain('caret-right-bold', 12, '#B4BFC9', { grow: 1.2 }),
  arrow_right_black: plain('caret-right-bold', 18),
  to_my_record: plain('caret-right-bold', 18, blue),
  loading: spinner(28, blue),

  default_pic: svg(
    120,
    120,
    `<rect width="120" height="120" fill="#EEF3F7"/>${place('image-fill', 36, 36, 48, '#C3D2DE')}`,
  ),
  empty_student_0: choice('user-plus-fill', 'blue', '新建学生', '填写姓名，直接加入班级'),
  empty_student_1: choice('qr-code-fill', 'green', '邀请进班', '把班级二维码分享给家长'),

  icon_menu_move: plain('folder-simple-dashed', 20),
  icon_menu_rename: plain('pencil-simple-line', 20),
  icon_menu_delete: plain('trash-simple', 20),
  class_menu_0: plain('download-simple-fill', 20),
  class_menu_1: plain('notebook-fill', 20),
  class_menu_2: plain('pen-nib-fill', 20),
  icon_add: plain('plus-circle-fill', 24, blue),
  icon_delete: plain('minus-circle-fill', 24, red),
  add_folder: plain('folder-simple-plus', 23, blue),
  collection_s: plain('star-fill', 24, yellow),
  collection_n: plain('star', 24, slate),
  add: plain('plus-bold', 20, blue),
  add_white: plain('plus-bold', 20, white),
  add_image: photoTile('plus-bold', 80, 80),
  image_delete: plain('x-circle-fill', 21, red),
  delete: plain('x-circle-fill', 24, '#9BAFC4'),
  refreshs: plain('arrows-clockwise-bold', 25, blue),
  button_delete: plain('trash-simple-fill', 20, red),
  topic_delete: plain('trash-simple', 18, blue),
  edit: plain('pencil-simple-line-fill', 18, blue),
  editName: plain('pencil-simple-line-fill', 18, blue),
  copy: plain('copy', 18, blue),
  share_blue: plain('share-network-bold', 18, blue),
  refresh: plain('swap-bold', 18, blue),
  shunxu: plain('arrows-down-up-bold', 18, grey),
  shijian: plain('clock', 18, slate),
  location: plain('map-pin-fill', 18, blue),
  fun_all: plain('squares-four', 24),
  promp_0: plain('info-fill', 18, blue),
  promp_1: plain('warning-circle-fill', 18, yellow),

  work_fun_0: plain('paper-plane-tilt-duotone', 18, blue),
  work_fun_1: plain('chart-bar-duotone', 18, blue),
  work_fun_2: plain('pen-nib-duotone', 18, blue),
  work_fun_3: plain('check-square-offset-duotone', 18, blue),
  work_fun_4: plain('share-network-duotone', 18, blue),
  teaching_fun_0: plain('list-checks-duotone', 18, blue),
  teaching_fun_1: plain('chart-bar-duotone', 18, blue),
  teaching_fun_2: plain('pen-nib-duotone', 18, blue),
  chapter_fun_1: plain('pen-nib-duotone', 18, blue),
  chapter_fun_2: plain('tree-structure-duotone', 18, blue),
  chapter_fun_3: plain('link-bold', 18, blue),
  chapter_fun_4: plain('star-duotone', 18, blue),
  register_0: disc('keyboard-duotone', 48, '#E6F4FF', { colour: blue }),
  register_1: disc('qr-code-duotone', 48, '#E6F4FF', { colour: blue }),
  add_student_0: tile('user-plus-fill', 'blue', 52),
  add_student_1: tile('qr-code-fill', 'green', 52),
  denglu: plain('sign-in-bold', 20, blue),
  customer_hotline: plain('headset-fill', 20, blue),
  work_take_photo: photoTile('camera-fill', 86, 100),
  work_add_photo: photoTile('plus-bold', 86, 100),
  publish_success: disc('check-bold', 56, 'green'),
  camera: plain('camera-fill', 24, blue),
  camera2: plain('camera', 24, slate),

  share_0: disc('printer-fill', 50, 'violet'),
  share_1: disc('chats-circle-fill', 50, 'green'),
  share_2: disc('aperture-fill', 50, 'orange'),
  share_3: disc('chat-teardrop-dots-fill', 50, 'sky'),
  share_4: disc('download-simple-fill', 50, 'grey'),
  share_5: disc('lightning-fill', 50, 'blue'),
  wechat: disc('chats-circle-fill', 50, 'green'),

  fixed_width: overPage('arrows-out-line-horizontal-bold'),
  fixed_height: overPage('arrows-out-line-vertical-bold'),
  reload: overPage('arrow-clockwise-bold'),
  landscape: overPage('device-mobile-bold', 29, 90),
  portrait: overPage('device-mobile-bold'),
  page_left: overPage('caret-left-bold', 40),
  page_right: overPage('caret-right-bold', 40),
  page_layout_nomal: plain('circle', 24, '#B9C4CE'),
  page_layout_select: plain('check-circle-fill', 24, blue),
  members_icon: plain('users-three-fill', 22, white),
  turn_off_all: plain('power-bold', 20, red),
  with_screen_open: disc('screencast-fill', 64, 'blue', { inner: 0.54 }),
  update_close: plain('x-circle', 36, white),

  toast_loading: spinner(36, white),
  toast_success: plain('check-circle-fill', 36, white),
  toast_error: plain('warning-circle-fill', 36, white),
};

/**
 * From the number in the picture's name to the code that `pageLayout` takes apart. 4 is '110': a
 * field under each question, a strip for notes, one column. 6 is '211', whose last 1 has no
 * effect, as the space beside the questions takes the second column's place.
 */
const layouts = { 6: '211', 4: '110', 3: '010', 0: '111', 1: '101', 2: '100', 5: '000' };

/**
 * Pictures for `image/tab/`. Tiles without a size are 45 wide. The two portraits are laid out in
 * units of 165 by 65 and 354 by 56, but `wide` writes them out as 330 by 130 and 708 by 112;
 * places inside still count in the smaller units.
 */
const tab = {
  home_fun_0: tile('users-three-fill', 'blue'),
  home_fun_1: tile('tray-arrow-down-fill', 'green'),
  home_fun_2: tile('notebook-fill', 'orange'),
  home_fun_3: tile('stack-fill', 'red'),
  home_fun_4: tile('pen-nib-fill', 'violet'),
  home_fun_5: tile('list-checks-fill', 'green'),
  home_fun_6: tile('video-camera-fill', 'sky'),
  home_fun_7: tile('lightbulb-fill', 'orange'),
  home_fun_8: tile('medal-fill', 'orange'),
  home_fun_9: tile('note-pencil-fill', 'blue'),
  home_fun_10: tile('chats-teardrop-fill', 'sky'),
  home_fun_11: tile('qr-code-fill', 'violet'),
  home_fun_12: tile('identification-badge-fill', 'green'),
  home_fun_13: tile('screencast-fill', 'blue'),
  home_fun_15: tile('pencil-line-fill', 'blue'),
  home_fun_16: tile('chalkboard-teacher-fill', 'blue'),
  home_fun_17: tile('chart-pie-slice-fill', 'red'),
  home_fun_18: tile('tree-structure-fill', 'violet'),
  home_fun_all: svg(
    25,
    33,
    [
      [0, 4, blue],
      [14, 4, '#52DDA8'],
      [0, 18, '#FFB950'],
      [14, 18, '#A396FF'],
    ]
      .map(([x, y, colour]) => `<rect x="${x}" y="${y}" width="11" height="11" rx="3.5" fill="${colour}"/>`)
      .join(''),
  ),
  stu_works: tile('notebook-fill', 'blue'),
  stu_wrong: tile('bookmarks-fill', 'orange'),
  stu_handwriting: tile('pen-nib-fill', 'violet'),
  stu_surface: tile('chats-teardrop-fill', 'green'),
  top_register: plain('user-plus', 26),
  top_scan: plain('scan', 26),
  top_me: plain('user-circle', 26),
  upload: plain('cloud-arrow-up-fill', 22, '#FF8D1A'),
  paper_unified: tile('file-text-fill', 'blue', 56),
  paper_layered: tile('stack-fill', 'green', 56),
  paper_personal: tile('user-focus-fill', 'orange', 56),
  tag_hot: tag('热门', 'red'),
  tag_recommended: tag('推荐', 'orange'),
  weekly_1: weeklyCard('pen-nib-fill', 'red'),
  weekly_2: weeklyCard('math-operations-fill', 'blue'),
  weekly_3: weeklyCard('chat-teardrop-text-fill', 'violet'),
  weekly_8: weeklyCard('atom-fill', 'green'),

  me_profile: plain('identification-card-duotone', 23, blue),
  me_student: plain('student-duotone', 23, blue),
  me_link: plain('users-duotone', 23, blue),
  me_lessons: plain('monitor-play-duotone', 23, blue),
  me_games: plain('star-duotone', 23, blue),
  me_pen: plain('pencil-line-duotone', 23, blue),
  me_feedback: plain('chat-centered-dots-duotone', 23, blue),
  me_update: plain('arrow-circle-up-duotone', 23, blue),
  me_about: plain('info-duotone', 23, blue),
  me_school: plain('phone-call-duotone', 23, blue),
  me_board: plain('chalkboard-teacher-duotone', 23, blue),
  me_invitation: plain('ticket-duotone', 23, blue),
  portrait_stu: wide(
    165,
    65,
    'blue',
    words('用户画像', 14, 31, 16, white) +
      words('看见每一次进步', 14, 49, 10.5, white, { weight: 400 }) +
      place('chart-donut-fill', 112, 11, 43, white),
  ),
  portrait_tea: wide(
    354,
    56,
    'blue',
    words('用户画像', 18, 35, 18, white) +
      words('课堂、测评和学情，一目了然', 104, 34, 12, white, { weight: 400 }) +
      place('chart-donut-fill', 298, 8, 40, white),
  ),
  smart_class: tile('chalkboard-teacher-fill', 'blue', 56),
  evaluation: tile('medal-fill', 'orange', 56),
  learn_report: tile('chart-line-up-fill', 'green', 56),
};

/**
 * A quarter turn clockwise makes the double caret that points down point left, and the one that
 * points up point right.
 */
const lessons = {
  play_lessons: disc('play-fill', 28, 'blue', { inner: 0.5 }),
  record_pause: plain('pause-fill', 14, white),
  record_resume: plain('play-fill', 14, white),
  record_stop: disc('stop-fill', 33, 'red', { inner: 0.5 }),
  record_discard: overPage('trash-simple-fill', 33),
  unfold_tools: overPage('caret-double-down-bold', 29, 90),
  fold_tools: overPage('caret-double-up-bold', 29, 90),
};

/**
 * `pdfUp` and `pdfDown` are both 29 wide, so one can take the other's place without moving its
 * surroundings.
 */
const pen = {
  connected: plain('bluetooth-connected-bold', 18, white),
  no_pen: disc('pencil-slash-bold', 18, 'orange', { inner: 0.68 }),
  suo: plain('magnifying-glass-plus-bold', 18, white),
  clear_strokes: plain('broom-bold', 20),
  pdfUp: overPage('record-fill'),
  pdfDown: disc('stop-fill', 29, 'red'),
};

/** The tools of the dark marking bar: white, and blue while chosen. */
const tools = {
  zhengque: 'check-bold',
  cuowu: 'x-bold',
  bandui: 'half-right',
  wenzi: 'text-t-bold',
  zhixian: 'line-segment-bold',
  tuoyuuan: 'circle-bold',
  huabi: 'pencil-simple-bold',
  juxing: 'rectangle-bold',
  xueba: 'thumbs-up-fill',
  dianxing: 'star-fill',
};
/**
 * Each tool yields two pictures from one glyph: `cuowu` becomes `cuowu_daufult` in white and
 * `cuowu_select` in light blue. The endings are part of the file names, so they have to stay
 * exactly as whoever loads the pictures writes them. A new tool needs only a line in `tools`.
 */
const correct = {
  ...Object.fromEntries(
    Object.entries(tools).flatMap(([name, glyph]) => [
      [`${name}_daufult`, plain(glyph, 20, white)],
      [`${name}_select`, plain(glyph, 20, '#43B9FF')],
    ]),
  ),
  chexiao: plain('arrow-u-up-left-bold', 20, white),
  shouqi: overPage('caret-double-up-bold', 37),
  zhankai: overPage('caret-double-down-bold', 37),
  htos: overPage('device-rotate-bold', 37),
  icon_zuo: overPage('caret-left-bold', 37),
  icon_you: overPage('caret-right-bold', 37),
  obj_topic: plain('radio-button-fill', 14, blue),
  sub_topic: plain('pencil-simple-line-fill', 14, blue),
};

/**
 * The kinds of document are 35 wide, the other tiles 45; margins and corners shrink along, as
 * `tile` reckons them from the size.
 */
const work = {
  source_aid: tile('book-open-text-fill', 'blue'),
  source_pdf: tile('cloud-arrow-up-fill', 'orange'),
  source_photo: tile('camera-fill', 'green'),
  source_exam: tile('notebook-fill', 'violet'),
  document_pdf: tile('file-text-fill', 'red', 35),
  document_word: tile('file-text-fill', 'blue', 35),
  document_slides: tile('screencast-fill', 'orange', 35),
  document_sheet: tile('chart-line-up-fill', 'green', 35),
  mark_by_page: tile('file-text-fill', 'blue'),
  mark_by_question: tile('list-checks-fill', 'orange'),
};

/**
 * The hearts are larger than their picture: a glyph of 26.2 from -1.6 to 24.6 on a width of 23,
 * which cuts away its empty margin. Both have the same place, so the heart doesn't jump when it
 * fills. `rank_marker` does the opposite: with `grow` at 0.7 its glyph is 14.7 wide in the middle
 * of 21.
 */
const teaching = {
  comparison: plain('chart-bar-duotone', 18, blue),
  rank_marker: plain('circle-duotone', 21, pale, { grow: 0.7 }),
  youzhibeike: label('优质备课', 96, 'orange'),
  youzhitingke: label('优质听课', 96, 'green'),
  quanxiaogongkaike: label('全校公开课', 113, 'blue'),
  xiaojiyiyue: stamp('校级已阅'),
  qujiyiyue: stamp('区级已阅'),
  dianzan_select: svg(23, 20, place('heart-fill', -1.6, -3.6, 26.2, red)),
  dianzam_defalut: svg(23, 20, place('heart', -1.6, -3.6, 26.2, slate)),
  archived_lock: svg(
    18,
    18,
    `<path d="M5.5 8V5.5a3.5 3.5 0 0 1 7 0V8" fill="none" stroke="${slate}" stroke-width="1.6"/><rect x="3" y="7.5" width="12" height="9" rx="2" fill="${slate}"/>`,
  ),
  score_line: svg(21, 3, `<rect width="21" height="3" rx="1.5" fill="${blue}"/>`),
};

/**
 * The place in this list is the number in the file's name: the first book becomes `subject_0`, the
 * tenth `subject_9`. Add new ones at the end, since one put in between would give all later
 * subjects another cover.
 */
const books = [
  book('book-open-text-fill', tones.blue),
  book('pen-nib-fill', tones.red),
  book('math-operations-fill', tones.blue),
  book('chat-teardrop-text-fill', tones.violet),
  book('scales-fill', tones.orange),
  book('hourglass-medium-fill', ['#D9A679', '#B57A45']),
  book('globe-hemisphere-east-fill', tones.sky),
  book('plant-fill', tones.green),
  book('atom-fill', ['#7C8DF7', '#4A5BD8']),
  book('flask-fill', ['#F48BC0', '#DC5596']),
];

/**
 * The ribbons reach down to 8 and the disc starts at 6, so the disc has to be drawn after them to
 * hide their ends. The number is centred at size 11, which suits a single digit.
 */
const medal = (number, [from, to]) =>
  svg(
    21,
    25,
    `<defs>${gradient('a', [from, to])}</defs><path d="M3 0h6l3 8H7Z" fill="${blue}"/><path d="M18 0h-6L9 8h5Z" fill="${red}"/>
    <circle cx="10.5" cy="15.5" r="9.5" fill="url(#a)"/><circle cx="10.5" cy="15.5" r="7.2" fill="none" stroke="#fff" stroke-opacity=".55"/>
    <text x="10.5" y="19.6" font-family="sans-serif" font-size="11" font-weight="bold" fill="#fff" text-anchor="middle">${number}</text>`,
  );

const games = {
  card_1: tile('squares-four', 'blue', 42),
  card_3: tile('magnifying-glass-bold', 'green', 42),
  card_6: tile('eye', 'violet', 42),
  card_44: tile('math-operations-fill', 'orange', 42),
  medal_1: medal(1, ['#FFD24D', '#F0A000']),
  medal_2: medal(2, ['#C5CFDA', '#8797A8']),
  medal_3: medal(3, ['#E3AC7D', '#B87240']),
  // The school serves these; they are twice the size at which they are shown.
  ranking: plain('medal-fill', 30, yellow),
  report: plain('chart-pie-slice-fill', 30, blue),
  train: plain('lightning-fill', 30, red),
};

/** Scaling darkens the edges of what is clear, so the launch screens' pictures stand on their white. */
const splash = (name) =>
  readFileSync(new URL(`image/${name}.svg`, import.meta.url), 'utf8').replace(
    '<defs>',
    '<rect y="32" width="320" height="332" fill="#FFFFFF"/><defs>',
  );

/**
 * Puts the folder before each name: `upload` in 'image/tab' becomes 'image/tab/upload'. So tables
 * for different folders may use the same name.
 */
const within = (folder, pictures) =>
  Object.fromEntries(Object.entries(pictures).map(([name, picture]) => [`${folder}/${name}`, picture]));

/**
 * One flat map from a picture's path, without an ending, to its SVG text, for example
 * 'image/page_layout/page_layout_6'. A table counts only once it is spread here. If two give the
 * same path, the later one wins without a word, which matters for 'image', as it is filled twice.
 */
export const recipes = {
  ...within('image', registry),
  ...within('image', { splash: splash('launch_screen'), splash_stu: splash('launch_screen_stu') }),
  ...within(
    'image/page_layout',
    Object.fromEntries(Object.entries(layouts).map(([n, code]) => [`page_layout_${n}`, pageLayout(code)])),
  ),
  ...within('image/tab', tab),
  ...within('image/games', games),
  ...within('image/lessons', lessons),
  ...within('image/pen', pen),
  ...within('image/correct', correct),
  ...within('image/teaching', teaching),
  ...within('image/work', work),
  ...within('placeholder', Object.fromEntries(books.map((picture, subject) => [`subject_${subject}`, picture]))),
};
