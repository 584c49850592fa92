import { queryKnowledgeTopicDetailsMutation } from '@/api/works/appQuestions';
import { pickedSeconds, type LessonSubject, type UploadFlags } from '@/domain/lessons/lessonUpload';
import { navigate } from '@/nav/navigation';
import { currentOrigin, type Origin } from '@/nav/origin';
import { files } from '@/platform/files/files';
import { plainPath } from '@/platform/files/fileSystem';
import type { PickedItem } from '@/platform/media/photoPicker';
import { Toast } from '@/popup/Toast';
import { ImagePickerHelper } from '@/service/pictures/imagePicker';
import { store } from '@/store/store';
import { chooseKnowledge } from './openers';
import type { PickerPresets } from './PopChapterSelect';

interface Publishing {
  /** Opens the popup that asks who may see it: `choosePublish` or `publishSelect`. */
  chooseScope: (props: { submit: (isPublish: number) => void }) => void;
  /** The question whose knowledge links are looked up; none: the picker opens at once. */
  topicId?: string;
  picker?: PickerPresets;
  /** Follows the knowledge point's name in the lesson's. */
  ending?: string;
  params: LessonSubject;
  flags?: UploadFlags;
}

interface Video {
  path: string;
  size: number;
  seconds: number;
}

async function linksOf(topicId: string, from: Origin) {
  const endLoading = Toast.loading('正在处理');
  return queryKnowledgeTopicDetailsMutation.send({ topicId }, { from }).finally(endLoading);
}

/** A question's only link is taken without asking. */
async function knowledgePointFor({ topicId, picker }: Publishing, from: Origin, isWanted: () => boolean) {
  const links = ((topicId && (await linksOf(topicId, from))) || []).flatMap(
    ({ chapterKnowledgeDomain: point, chapterKnowledgeName: name }) => (point?.id ? { point, name } : []),
  );
  if (links.length === 1) return links[0]!.point;
  const linked = links.map(({ point, name }) => ({ id: point.id, name: name || point.name }));
  return new Promise<{ id: string; name?: string }>((submit) => {
    if (isWanted()) chooseKnowledge({ ...picker, initData: linked.length > 0 ? linked : undefined, submit });
  });
}

let presses = 0;

/**
 * Scope, knowledge point, video, upload. A popup that is closed never answers, which ends it. So does another press: who
 * chooses the scope anew must not find the video sent with the earlier one.
 */
async function publish(publishing: Publishing, videoOf: () => Promise<Video | undefined>) {
  const { chooseScope, ending = '', params, flags } = publishing;
  const from = currentOrigin();
  const press = ++presses;
  const isWanted = () => press === presses && from.isOnTop();
  const isPublish = await new Promise<number>((submit) => chooseScope({ submit }));
  const point = await knowledgePointFor(publishing, from, isWanted).catch(() => undefined);
  const video = point && (await videoOf());
  if (!point || !video || !isWanted()) return;
  const { seconds, ...file } = video;
  navigate('ProgressCircle', {
    ...flags,
    vidioInfo: { ...file, filename: point.id && point.name ? point.name + ending : undefined },
    params: { ...params, type: 1, fileType: 'mp4', seconds, isPublish, chapterKnowledgeId: point.id || undefined },
  });
}

/** `path` is what the recorder's `stop` gave. */
export function publishRecording({ path, ...publishing }: Publishing & { path: string }) {
  const seconds = store.getState().media.time;
  void publish(publishing, () =>
    files.size(path).then(
      (size) => ({ path, size, seconds }),
      () => void Toast.error('点击过快,请重试'),
    ),
  );
}

async function pickVideo(): Promise<Video | undefined> {
  const [item] = await new Promise<PickedItem[]>(
    (success) => void ImagePickerHelper.openPicker({ isVideo: true, success }),
  );
  return (
    item && {
      path: plainPath(item.videoPath ?? item.imagePath),
      size: item.size ?? 0,
      seconds: pickedSeconds(item.time),
    }
  );
}

/** The same way for a video of the phone's album. */
export const publishFromAlbum = (publishing: Publishing) => void publish(publishing, pickVideo);
