/** Without insets, as nearly all browser windows are; others correct it after the first drawing. */
export const windowMetrics = () => ({
  insets: { top: 0, bottom: 0, left: 0, right: 0 },
  frame: { x: 0, y: 0, width: window.innerWidth, height: window.innerHeight },
});
