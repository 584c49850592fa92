/** @jest-environment node */
import JSZip from 'jszip';
import { readDocx } from './docx';

const types = 'http://schemas.openxmlformats.org/package/2006/content-types';
const relationships = 'http://schemas.openxmlformats.org/package/2006/relationships';
const office = 'http://schemas.openxmlformats.org/officeDocument/2006/relationships/officeDocument';
const word = 'http://schemas.openxmlformats.org/wordprocessingml/2006/main';

/**
 * Packs the least that is read as a DOCX file: content types, the relationship that leads to the
 * main document, and one paragraph. `after` lands behind the closing tag, inside the same XML
 * file.
 */
function documentWith(after = '') {
  const zip = new JSZip();
  zip.file('[Content_Types].xml', `<Types xmlns="${types}"/>`);
  const target = `<Relationship Id="a" Type="${office}" Target="word/document.xml"/>`;
  zip.file('_rels/.rels', `<Relationships xmlns="${relationships}">${target}</Relationships>`);
  const text = '<w:p><w:r><w:t>甲</w:t></w:r></w:p>';
  zip.file('word/document.xml', `<w:document xmlns:w="${word}"><w:body>${text}</w:body></w:document>${after}`);
  return zip.generateAsync({ type: 'nodebuffer', compression: 'DEFLATE' });
}

it('reads a document, but none that unpacks to more than can be read', async () => {
  expect(await readDocx(await documentWith(), 'html')).toBe('<p>甲</p>');
  // Spaces beyond the 10,000,000 bytes allowed for XML, yet far below the limit for the whole;
  // packed they take under 20 kB, so only unpacking shows the size.
  const bomb = await documentWith(' '.repeat(11_000_000));
  expect(bomb.length).toBeLessThan(20_000);
  await expect(readDocx(bomb, 'text')).rejects.toThrow('too large');
});
