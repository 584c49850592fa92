import { confirm } from './confirm';

/** Asked of whoever leaves a form in which something was filled in or picked. */
export const mayDiscard = () => confirm({ title: '内容还未保存，确定要离开吗？' });
