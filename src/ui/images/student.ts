import type { Pictures } from '@/ui/images';

/** A new student, a student by a class's code. */
export const add_student_images: Pictures<2> = [
  require('../../../assets/image/add_student_0.png'),
  require('../../../assets/image/add_student_1.png'),
];
