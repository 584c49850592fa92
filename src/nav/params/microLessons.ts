export interface MicroLessonsParams {
  VideoPlayer: { videoUrl: string };
}
