export { strokeTexts as strokeFiles } from './strokeTexts';
