import { Refusal } from '../server/refusal';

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
