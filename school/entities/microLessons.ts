import { signedIn, type Endpoints } from '../server/endpoint';

/** The school keeps no lessons. */
export const microLessons: Endpoints = {
  '/qbms/microLesson/queryMicroLessonsWithTeacher': signedIn(() => []),
  '/qbms/microLesson/studentHasMicroLessons': signedIn(() => ({ student: 0, published: 0 })),
};
