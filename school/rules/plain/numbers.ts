export const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);
export const mean = (values: number[]) => sum(values) / values.length;

/** To two decimals. */
export const rounded = (value: number) => Number(value.toFixed(2));

/** As reports give them: 0 with nothing to count. */
export const averageOf = (values: number[]) => (values.length === 0 ? 0 : rounded(mean(values)));
export const lowestOf = (values: number[]) => (values.length === 0 ? 0 : Math.min(...values));
export const highestOf = (values: number[]) => Math.max(0, ...values);
