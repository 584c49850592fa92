import type { Figure } from '../../drawings/figure';

/** Opens upwards and crosses the x axis on both sides of the y axis. */
export const parabola: Figure = {
  path: 'M20 230H500M210 390V20M500 230l-22 -10M500 230l-22 10M210 20l-10 22M210 20l10 22M90 40C210 480 330 480 450 40',
  labels: [
    [486, 282, 'x'],
    [232, 50, 'y'],
    [222, 278, 'O'],
  ],
};

export const triangle: Figure = {
  path: 'M60 340H460L60 60ZM60 300H100V340',
  labels: [
    [14, 60, 'A'],
    [14, 376, 'C'],
    [472, 376, 'B'],
  ],
};

/** A block that hangs in water by a thread. */
export const beaker: Figure = {
  path: 'M120 60V350H400V60M120 150H400M210 190H310V280H210ZM260 190V20',
  labels: [[244, 252, 'A']],
};
