import { Refusal } from '../../plain/refusal';
import { addressOf, storeFile } from '../../rules/uploads';
import { needing, signedIn, type Endpoints } from '../endpoint';

const dataAddress = /^data:(image\/(\w+));base64,/;

export const files: Endpoints = {
  '/zuul/osmdb/fileRest/uploadPics': signedIn((_, call) =>
    call.files.map((file) => addressOf(call, storeFile(call, file))),
  ),
  '/osmdb/fileRest/uploadPicBase64': signedIn<{ filePic64: string }>(({ filePic64 }, call) => {
    const [head, type, ending] = dataAddress.exec(filePic64) ?? [];
    if (!head || !type) throw new Refusal('图片格式错误');
    const bytes = Buffer.from(filePic64.slice(head.length), 'base64');
    return addressOf(call, storeFile(call, { name: `.${ending}`, type, bytes }));
  }),
  // The school's own papers exist as PDF files already; it can't read what others wrote.
  '/zuul/osmdb/fileRest/uploadWordUrlToPdf': signedIn<{ fileUrl: string }>(
    needing(['fileUrl'], ({ fileUrl }, { origin }) => {
      if (!fileUrl.startsWith(`${origin}/papers/`)) throw new Refusal('文件转换失败');
      return fileUrl.replace(/\.\w+$/, '.pdf');
    }),
  ),
};
