/** The test runner can't load modules by import(): there it becomes a require. */
const importByRequire = {
  pre() {
    this.file.set('@babel/plugin-proposal-dynamic-import', true);
  },
};

module.exports = (api) => ({
  presets: ['babel-preset-expo'],
  plugins: api.env('test') ? [importByRequire] : [],
});
