/** A table's entry for a text from outside: "constructor" and the like, which every object answers to, find nothing. */
export const ownEntry = <T>(table: Readonly<Record<string, T>> | undefined, name: string | number): T | undefined =>
  table && Object.hasOwn(table, name) ? table[name] : undefined;
