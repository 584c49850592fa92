import { Refusal } from '../plain/refusal';

/** Records of one kind by their ids, in the order in which they were added. */
export class Table<T extends { id: string }> {
  private readonly records = new Map<string, T>();

  add(record: T): T {
    this.records.set(record.id, record);
    return record;
  }

  find(id: string | undefined): T | undefined {
    return id === undefined ? undefined : this.records.get(id);
  }

  /** For an id that a caller sent. */
  get(id: string | undefined): T {
    const record = this.find(id);
    if (!record) throw new Refusal('记录不存在或已被删除');
    return record;
  }

  all(): T[] {
    return [...this.records.values()];
  }

  where(test: (record: T) => boolean): T[] {
    return this.all().filter(test);
  }

  first(test: (record: T) => boolean): T | undefined {
    for (const record of this.records.values()) if (test(record)) return record;
    return undefined;
  }

  remove(record: T | undefined) {
    if (record) this.records.delete(record.id);
  }

  removeWhere(test: (record: T) => boolean) {
    for (const record of this.where(test)) this.remove(record);
  }
}

/** A table that is mostly asked for the records of one group, such as those of a work. No record changes its group. */
export class GroupedTable<T extends { id: string }> extends Table<T> {
  private readonly groups = new Map<string, Set<T>>();

  constructor(private readonly groupOf: (record: T) => string) {
    super();
  }

  override add(record: T): T {
    const replaced = this.find(record.id);
    if (replaced) this.groups.get(this.groupOf(replaced))?.delete(replaced);
    const group = this.groupOf(record);
    this.groups.set(group, (this.groups.get(group) ?? new Set<T>()).add(record));
    return super.add(record);
  }

  override remove(record: T | undefined) {
    if (record) this.groups.get(this.groupOf(record))?.delete(record);
    super.remove(record);
  }

  of(group: string): T[] {
    return [...(this.groups.get(group) ?? [])];
  }

  removeOf(group: string, test: (record: T) => boolean = () => true) {
    for (const record of this.of(group).filter(test)) this.remove(record);
  }
}

/** A table whose `of` takes the id of a work. */
export const tableByWork = <T extends { id: string; workId: string }>() => new GroupedTable<T>(({ workId }) => workId);
