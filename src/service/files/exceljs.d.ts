/**
 * Lets the bundle at this path be imported with the types of `exceljs`.
 */
declare module 'exceljs/dist/exceljs.bare.min.js' {
  export * from 'exceljs';
}
