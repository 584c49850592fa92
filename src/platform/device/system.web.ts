/*
 * Hands out the played phone's system, with a test's presets applied.
 */
import { phone } from './phone.web';

export const system = phone.system;
