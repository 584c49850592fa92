import type { Caller } from '../../calls/call';
import { withRaster } from '../../drawings/dotRaster';
import { setPages, type PaperRow } from '../../drawings/setPages';
import type { Sheet } from '../../drawings/sheet';
import { readDocx } from '../../plain/docx';
import { forbidden, Refusal } from '../../plain/refusal';
import type { Database } from '../../records/database';
import type { FormDocument } from '../../records/laying';
import { printBook } from '../notebooks/books';
import { administers } from '../rights';
import { addLaidFile, plainLaying, type FileStores } from './laidFiles';

/** The form document of that id, if it is one; only its school's administrators may have it. */
export function managedForm(call: Caller, id?: string): FormDocument | undefined {
  const form = call.db.formDocuments.find(id);
  if (form && !administers(call, form.organId)) throw forbidden();
  return form;
}

const sheetsOf = (db: Database, form: FormDocument, rows: PaperRow[]) =>
  setPages({ title: form.name, subtitle: '', organ: db.organs.get(form.organId).name, rows });

/** The first laying prints the form as a book with the form's id. */
function addForm(stores: FileStores, form: FormDocument, sheets: Sheet[], pdf?: Buffer) {
  const { db } = stores;
  const { id, name, hwType, ocUseCount } = form;
  if (!db.books.find(id)) printBook(db, { id, name, hwType, ocUseCount }, sheets);
  return addLaidFile(stores, form, sheets, plainLaying, pdf && (() => Promise.resolve(pdf)));
}

export const layFormText = (stores: FileStores, form: FormDocument, html: string) =>
  addForm(stores, form, sheetsOf(stores.db, form, [{ is: 'stem', html }]));

async function contentOf({ source }: FormDocument) {
  if ('pdf' in source) return withRaster(source.pdf);
  return 'html' in source ? source.html : readDocx(source.docx, 'html');
}

/** A PDF keeps its own pages, which the desk shows blank; a text is set on sheets. */
export async function layForm(stores: FileStores, form: FormDocument) {
  const content = await contentOf(form).catch(() => {
    throw new Refusal('文档无法读取');
  });
  // It may have been deleted while its task ran.
  stores.db.formDocuments.get(form.id);
  if (typeof content === 'string') return layFormText(stores, form, content);
  const blank = Array.from({ length: content.pageCount }).flatMap(() => sheetsOf(stores.db, form, []));
  return addForm(stores, form, blank, content.bytes);
}
