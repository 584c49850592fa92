import { files } from './files';
import { record } from './phone.web';

/** Opens the print dialog with the PDF; the frame that holds it makes way for the next one. */
export async function printPdf(address: string): Promise<void> {
  record('printPdf', address);
  const reply = await fetch(await files.address(address));
  if (!reply.ok) throw new Error(`Status ${reply.status}`);
  const pdf = URL.createObjectURL(new Blob([await reply.arrayBuffer()], { type: 'application/pdf' }));
  document.getElementById('print')?.remove();
  const frame = Object.assign(document.createElement('iframe'), { id: 'print', src: pdf });
  frame.style.display = 'none';
  await new Promise((loaded) => {
    frame.onload = loaded;
    document.body.append(frame);
  });
  frame.contentWindow?.print();
}
