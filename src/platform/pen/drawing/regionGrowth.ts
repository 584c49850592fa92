import { system } from '@/platform/device/system';

/** How many times its paper's width and height a question's region can grow to. */
export const regionGrowth = system.os === 'android' ? 2 : 1;
