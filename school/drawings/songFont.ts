import { PDFHexString, PDFString, type PDFDocument } from 'pdf-lib';
import { widthOfCharacter } from './sheet';
import { signs } from './signs';

/** A font that every viewer has or replaces, so that no file carries the Chinese characters along. */
export function songFont({ context }: PDFDocument) {
  const baseFont = 'STSong-Light';
  const measures = context.obj({
    Type: 'FontDescriptor',
    FontName: baseFont,
    Flags: 6,
    FontBBox: [-25, -254, 1000, 880],
    ItalicAngle: 0,
    Ascent: 880,
    Descent: -120,
    CapHeight: 880,
    StemV: 93,
  });
  const descendant = context.obj({
    Type: 'Font',
    Subtype: 'CIDFontType0',
    BaseFont: baseFont,
    DW: 1000,
    W: [1, Array.from({ length: 95 }, (_, code) => 1000 * widthOfCharacter(String.fromCharCode(32 + code)))],
    FontDescriptor: context.register(measures),
    CIDSystemInfo: { Registry: PDFString.of('Adobe'), Ordering: PDFString.of('GB1'), Supplement: 2 },
  });
  const font = { Type: 'Font', Subtype: 'Type0', BaseFont: baseFont, Encoding: 'UniGB-UCS2-H' };
  return context.register(context.obj({ ...font, DescendantFonts: [context.register(descendant)] }));
}

/** The characters of its encoding. A viewer shows nothing for any other. */
const inFont = new RegExp(
  `[${[
    ' -~¤¥§¨°±×àáè-êìíòó÷ùúüāēěīōūǎǐǒǔǖǘǚǜǹˇˉ-ˋ˙Α-ΡΣ-Ωα-ρσ-ωЁА-яёḿ‐–-‖‘’“”‥…‰′″‵※€℃℅℉№℡Ⅰ-Ⅻⅰ-ⅹ←-↓↖-↙',
    '∈∏∑∕√∝-∠∣∥∧-∫∮∴-∷∽≈≌≒≠≡≤-≧≮≯⊕⊙⊥⊿⋯⌒①-⑩⑴-⒛─-╋═-╳▁-▏▓-▕■□▲△▼▽◆◇○◎●◢-◥★☆☉♀♂',
    '⺀-⺙⺛-⻳⼀-⿕⿰-⿻\u3000-〃々-〗〝〞〡-〩〳-〵〸-〺〾〿ぁ-ゔ゛-ゞァ-ヾㄅ-ㄬㆠ-ㆷ㈠-㈩㈱㊣㎎㎏㎜-㎞㎡㏄㏎㏑㏒㏕',
    '㐀-䶵一-龥︰﹉-﹒﹔-﹗﹙-﹦﹨-﹫！-～￠-￥',
  ].join('')}]`,
);

/** What it has only under another number, and what is printed for it. */
const renumbered = '·•⋅−〜∆⟂✓⑪⑫⑬⑭⑮⑯⑰⑱⑲⑳';
const alike = '・・・－～△⊥√⑾⑿⒀⒁⒂⒃⒄⒅⒆⒇';

/** It is drawn in the room that is left for it. */
export const isDrawn = (character: string) => !inFont.test(character) && character in signs;

/** Spaces of the width that a drawn character takes. */
const roomFor = (character: string) => ({ 0.34: ' ', 0.68: '  ' })[widthOfCharacter(character)] ?? '\u3000';

function printable(character: string) {
  if (inFont.test(character)) return character;
  if (isDrawn(character)) return roomFor(character);
  // Of emoji and the rarest characters, a printer's mark shows that one is missing.
  return alike[renumbered.indexOf(character)] ?? '〓';
}

export const encode = (text: string) =>
  PDFHexString.of(
    Buffer.from([...text].map(printable).join(''), 'utf16le')
      .swap16()
      .toString('hex'),
  );
