/*
 * Makes one PDF of a record's pages, with a different source of pictures for each sort of page.
 * `sharePagesAsPdf` gets the pages and a function that yields the picture of each.
 */
import { photoPage, recordPdfName, type OpenCourse, type RecordPage } from '@/domain/research/openCourse';
import { DownloadHelper } from '@/service/files/downloadHelper';
import { store } from '@/store/store';
import { pictureOfPage, sharePagesAsPdf } from '@/view/tea_pen/sharePagesAsPdf';

/**
 * Wraps a callback in a promise. A download that completes without a path becomes a rejection, so
 * no page goes on with an undefined picture.
 */
const localCopy = ({ pageBgpUrl: uri = '' }: RecordPage) =>
  new Promise<string>((done, fail) =>
    DownloadHelper.downloadImage({ uri, completed: (path) => (path ? done(path) : fail(new Error('No photo'))) }),
  );

/** Offers the written pages and the photos of a record as one PDF. */
export const shareRecordPages = (item: OpenCourse, pages: RecordPage[]) =>
  void sharePagesAsPdf({
    name: recordPdfName(item, store.getState().smart.tabName),
    shareTitle: '分享笔迹',
    pagesOf: () => pages,
    // A photo page is its own downloaded background. For other pages the writer's id is passed
    // under the name that `pictureOfPage` takes.
    pictureOf: (page) =>
      page.isQueryHistory === photoPage ? localCopy(page) : pictureOfPage({ ...page, userOrStudentId: page.userId }),
  });
