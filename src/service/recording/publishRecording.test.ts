/*
 * Tests `publishRecording` with navigation and the knowledge picker mocked, and with the file size
 * and the link lookup spied on. The scope popup is a plain function that answers at once, so what
 * a test varies is the lookup's answer; it then checks what reached `navigate` or
 * `chooseKnowledge`.
 */
import { queryKnowledgeTopicDetailsMutation } from '@/api/works/appQuestions';
import { lessonSubject } from '@/domain/lessons/lessonUpload';
import { Scope } from '@/domain/lessons/microLesson';
import { navigate } from '@/nav/navigation';
import { files } from '@/platform/files/files';
import { chooseKnowledge } from './openers';
import { publishRecording } from './publishRecording';

jest.mock('@/nav/navigation', () => ({ navigate: jest.fn(), navigationRef: { isReady: () => false } }));
jest.mock('./openers', () => ({ chooseKnowledge: jest.fn() }));

test('a video whose scope is chosen anew goes out once, with the new one', async () => {
  jest.spyOn(files, 'size').mockResolvedValue(9);
  // Will hold the lookup's resolver. Both presses wait on the same promise, so one answer releases
  // them together.
  let answer = (_: object[]) => {};
  jest
    .spyOn(queryKnowledgeTopicDetailsMutation, 'send')
    .mockReturnValue(new Promise((resolve) => (answer = resolve as typeof answer)));
  const work = { qbId: '1', isQbOrQbr: 2, topicId: '4' };
  for (const scope of [Scope.school, Scope.author]) {
    const chooseScope = ({ submit }: { submit: (isPublish: number) => void }) => submit(scope);
    publishRecording({ path: '/cache/a.mp4', topicId: '4', chooseScope, params: lessonSubject(work) });
    // Lets this press get past its scope question before the next one starts.
    await Promise.resolve();
  }
  // A single link is taken without the picker. Both presses go on from here, but only the second
  // still counts, hence one navigation with the author's scope.
  answer([{ chapterKnowledgeDomain: { id: '7', name: '顶点式' } }]);
  await new Promise(setImmediate);
  expect(navigate).toHaveBeenCalledTimes(1);
  expect(navigate).toHaveBeenCalledWith(
    'ProgressCircle',
    expect.objectContaining({ params: expect.objectContaining({ isPublish: Scope.author }) }),
  );
});

test('the knowledge point is asked for where the school tells of none in the question’s link', async () => {
  // A link without a `chapterKnowledgeDomain` is dropped, which leaves none and so opens the
  // picker.
  jest.spyOn(queryKnowledgeTopicDetailsMutation, 'send').mockResolvedValue([{ chapterKnowledgeName: '' }]);
  const chooseScope = ({ submit }: { submit: (isPublish: number) => void }) => submit(Scope.school);
  const params = lessonSubject({ qbId: '1', isQbOrQbr: 2, topicId: '4' });
  publishRecording({ path: '/cache/a.mp4', topicId: '4', chooseScope, params });
  await new Promise(setImmediate);
  expect(chooseKnowledge).toHaveBeenCalled();
});
