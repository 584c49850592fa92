/** What a build needs to know of a stand-in school that listens at `host`. */
export const settingsOfSchool = (host: string) => ({
  secure: false,
  fixedHost: `//${host}`,
  builtInHosts: [`//${host}`],
  developmentHost: host,
  website: `http://${host}/site`,
  staticPictureHost: `http://${host}`,
  lessonThumbnail: `http://${host}/lesson.png`,
  desk: `ws://${host}/desk/phone`,
});
