interface PenList {
  writers: Record<string, string>;
  /** When the school gave it. */
  readAt: number;
}

/**
 * Who writes with which pen: the user with their own bound pens, and the students of the classes that were looked at.
 * A pen has one holder: of two lists that name it, the one that was read last knows best.
 */
export class PenMap {
  private own?: PenList;
  /** Of the user's pens, the one in use. */
  private inUse?: [writer: string, mac: string];
  private readonly classes = new Map<string, PenList>();

  /** The first is the one in use. */
  setOwn(writer: string, macs: readonly string[], readAt: number) {
    this.own = { writers: Object.fromEntries(macs.map((mac) => [mac, writer])), readAt };
    this.inUse = macs[0] ? [writer, macs[0]] : undefined;
  }

  setClass(classId: string, writers: Record<string, string>, readAt: number) {
    this.classes.set(classId, { writers, readAt });
  }

  byPen(): Record<string, string> {
    const lists = [...this.classes.values(), this.own ?? []].flat();
    const latestLast = lists.sort((one, other) => one.readAt - other.readAt);
    return Object.fromEntries(latestLast.flatMap(({ writers }) => Object.entries(writers)));
  }

  byWriter(): Map<string, string> {
    const pens = new Map(Object.entries(this.byPen()).map(([mac, writer]) => [writer, mac]));
    return this.inUse ? pens.set(...this.inUse) : pens;
  }
}
