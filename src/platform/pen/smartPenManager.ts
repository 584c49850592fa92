/*
 * Offers the host's pen module as one typed object and subscribes handlers to its events, under
 * the same module name for both.
 */
import { hostModule, onHostEvent } from '@/platform/host';
import type { SmartPenEvent, SmartPenModule } from './contract';
import { channel } from './events';
import { ourPens } from './ourPens';

const name = 'SmartPenManager';

export const SmartPenManager: SmartPenModule = hostModule<SmartPenModule>(name, ourPens);
export const onSmartPenEvent = (handler: (event: SmartPenEvent) => void) => onHostEvent(name, channel, handler);
