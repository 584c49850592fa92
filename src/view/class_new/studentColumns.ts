export const studentRowHeight = 35;

/** Widths of the columns of a class's table; those about pens make it wider than `tableWidth`. */
export const studentColumns = (tableWidth: number, showBind: boolean) =>
  showBind
    ? { name: tableWidth / 3 + 15, pen: tableWidth / 4, account: (tableWidth * 5) / 12 }
    : { name: tableWidth / 2, pen: 0, account: tableWidth / 2 };
