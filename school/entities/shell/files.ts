import { Refusal } from '../../plain/refusal';
import { addressOf, pictureFile, storeFile } from '../../rules/uploads';
import { needing, signedIn, type Endpoints } from '../endpoint';

const dataAddress = /^data:image\/\w+;base64,/;

export const files: Endpoints = {
  // All are pictures before the first is stored.
  '/zuul/osmdb/fileRest/uploadPics': signedIn((_, call) =>
    call.files.map(({ bytes }) => pictureFile(bytes)).map((picture) => addressOf(call, storeFile(call, picture))),
  ),
  '/osmdb/fileRest/uploadPicBase64': signedIn<{ filePic64: string }>(
    needing(['filePic64'], ({ filePic64 }, call) => {
      const picture = pictureFile(Buffer.from(filePic64.replace(dataAddress, ''), 'base64'));
      return addressOf(call, storeFile(call, picture));
    }),
  ),
  // The school's own papers exist as PDF files already; it can't read what others wrote.
  '/zuul/osmdb/fileRest/uploadWordUrlToPdf': signedIn<{ fileUrl: string }>(
    needing(['fileUrl'], ({ fileUrl }, { origin }) => {
      if (!fileUrl.startsWith(`${origin}/papers/`)) throw new Refusal('文件转换失败');
      return fileUrl.replace(/\.\w+$/, '.pdf');
    }),
  ),
};
