import { hostModule } from '../host';
import type { SmartPenModule } from './contract';
import { ourPens } from './ourPens';

export { onSmartPenEvent } from './events';
export const SmartPenManager: SmartPenModule = hostModule<SmartPenModule>('SmartPenManager', ourPens);
