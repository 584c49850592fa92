/** Who writes with which pen: the user with their own bound pens, and the students of the classes that were looked at. */
export class PenMap {
  private own: [mac: string, writer: string][] = [];
  /** The class that was heard of last comes last: it knows best. */
  private readonly classes = new Map<string, Record<string, string>>();

  /** The first is the one in use. */
  setOwn(writer: string, macs: readonly string[]) {
    this.own = macs.map((mac) => [mac, writer]);
  }

  setClass(classId: string, writers: Record<string, string>) {
    this.classes.delete(classId);
    this.classes.set(classId, writers);
  }

  byPen = (): Record<string, string> =>
    Object.fromEntries([...[...this.classes.values()].flatMap((writers) => Object.entries(writers)), ...this.own]);

  byWriter(): Map<string, string> {
    const pens = new Map(Object.entries(this.byPen()).map(([mac, writer]) => [writer, mac]));
    const [inUse] = this.own;
    return inUse ? pens.set(inUse[1], inUse[0]) : pens;
  }
}
