import { Table } from './table';

/** A teacher's notebook for research records. */
export interface Notebook {
  id: string;
  name: string;
  ownerId: string;
  createTime: number;
}

export const notebookTables = () => ({
  notebooks: new Table<Notebook>(),
});
