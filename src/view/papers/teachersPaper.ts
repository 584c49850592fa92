import {
  useAddClassStudentsUnifyReelsMutation,
  useAddOwnQbtRedisToDbMutation,
  useClassStudentsReelsMutation,
  type MadePaper,
  type PaperRequest,
} from '@/api/papers/madePapers';
import { basketRequest, MakeType, type PaperOptions } from '@/domain/papers/paperOptions';
import type { PaperDocument } from '@/domain/works/paperDocument';
import { navigate, replaceRoute } from '@/nav/navigation';
import { currentOrigin } from '@/nav/origin';
import { Toast } from '@/popup/Toast';
import { openShareView } from '@/service/share/ShareView';

const shareDelay = 1500;

const documentOf = (made?: MadePaper): PaperDocument => ({
  ...made,
  qbrId: made?.qbrId ?? '',
  qbrName: made?.qbrName ?? '',
  qbrUrl: made?.qbrUrl ?? '',
});

/** Once the toast has been read, unless the teacher has gone on meanwhile: the sheet doesn't name its paper. */
function showShowView(made?: MadePaper) {
  const from = currentOrigin().claim();
  setTimeout(() => from.isAwaited() && openShareView(documentOf(made)), shareDelay);
}

function showPreview(made: MadePaper) {
  const { qbrName, qbrUrl } = documentOf(made);
  if (qbrName && qbrUrl) navigate('PreviewPdf', { qbrName, qbrUrl });
  else Toast.error('预览失败');
}

const preview = (request: PaperRequest) =>
  useAddOwnQbtRedisToDbMutation.send({ ...request, isPreview: 0 }, { opens: showPreview });

const make = async (request: PaperRequest) => documentOf(await useAddOwnQbtRedisToDbMutation.send(request));

/** By the options of the open screen: a paper that was made, and may still have to be sent. */
const made = new WeakMap<PaperOptions, { outFuseSet: string; paper: PaperDocument }>();

async function sendBasketPaper(options: PaperOptions, outFuseSet: string) {
  const from = currentOrigin();
  const earlier = made.get(options);
  const paper =
    earlier?.outFuseSet === outFuseSet ? earlier.paper : await make(basketRequest({ ...options, outFuseSet }));
  made.set(options, { outFuseSet, paper });
  await useAddClassStudentsUnifyReelsMutation.send(
    { id: paper.qbrId, ctchClassIds: options.ctchClassIds },
    { from, moves: () => showShowView(paper) },
  );
}

/** A paper for the classes that the teacher has chosen in its settings. */
export async function makeClassesPaper(options: PaperOptions, outFuseSet: string, isPreview?: 0) {
  if (isPreview === 0) return preview(basketRequest({ ...options, outFuseSet }));
  if (options.makeType === MakeType.basket) return sendBasketPaper(options, outFuseSet);
  return useClassStudentsReelsMutation.send(
    { ...options, outFuseSet },
    { moves: (made) => showShowView([made].flat()[0]) },
  );
}

/** A paper from a teaching aid or an exam paper, which is published afterwards. */
export async function makePickedPaper(request: PaperRequest, isPreview?: 0) {
  if (isPreview === 0) return preview(request);
  const layoutScreen = currentOrigin().claim();
  const paper = await make(request);
  const isAwaited = layoutScreen.isAwaited();
  layoutScreen.close();
  if (isAwaited) replaceRoute('CreateSuccess', paper);
  else Toast.success('出卷成功');
}
