const megabyte = 1_000_000;

/** The most bytes that a request may bring. */
export const bodyLimits = { stranger: megabyte, call: 20 * megabyte, upload: 200 * megabyte };
