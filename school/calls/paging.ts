/** One page of a list, with the number of rows of the whole list. Who names no page gets all rows. */
export class Page<Row = unknown> {
  readonly rows: unknown[];
  readonly total: number;

  /** `replyOf` is asked for the page's rows only. */
  constructor(all: Row[], { pageNumber, pageSize = 10 }: Paged, replyOf: (row: Row) => unknown = (row) => row) {
    const rows = pageNumber == null ? all : all.slice((pageNumber - 1) * pageSize, pageNumber * pageSize);
    this.rows = rows.map((row) => replyOf(row));
    this.total = all.length;
  }
}

export type Paged<Body = object> = Body & { pageNumber?: number; pageSize?: number };
