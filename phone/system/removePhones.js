/**
 * Deletes the folder that PHONES names with all its content; one already gone is no error.
 */
const { rmSync } = require('node:fs');

module.exports = () => rmSync(process.env.PHONES, { recursive: true, force: true });
