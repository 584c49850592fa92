import { paper } from '../drawings/worksheet';
import type { Database } from '../records/database';

const firstPage = 1101;
const pages = 8;

/** Pages that belong to no work: everybody writes on them whatever they like. */
export function seedNotebookPages(db: Database) {
  for (let page = 1; page <= pages; page++) {
    const pageId = firstPage + page - 1;
    db.pages.add({
      ...{ id: `${pageId}-${paper.paperTypeInt}`, pageId, ...paper, pageNumber: page, workId: '' },
      sheet: {
        firstNumber: 1,
        ...{ title: '课堂笔记', organ: '禾川学伴', page, pages },
        sections: [
          {
            title: '今天学了什么',
            exercises: [
              { text: '重点与例题', lines: 14 },
              { text: '我的疑问', lines: 6 },
            ],
          },
        ],
      },
    });
  }
}
