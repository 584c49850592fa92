/*
 * Offers the ways to start a new work and runs the one that is chosen. Two of them navigate at
 * once; the two uploads first ask for the settings and carry them to the next screen as route
 * parameters.
 */
import { MakeType } from '@/domain/papers/paperOptions';
import { navigate } from '@/nav/navigation';
import { ChoosOnlineType } from '@/popup/choosers/ChoosOnlineType';
import type { PopupProps } from '@/popup/define';
import { work_sources } from '@/ui/images/work';
import { openInputSetting } from './openers';

/**
 * Returns a function, so building `sources` at load opens nothing.
 */
const upload = (route: 'TopicStyle' | 'SinglePhoto') => () =>
  openInputSetting({
    makeType: MakeType.basket,
    onPress: ({ customName, qrType, subjectId, gradeId, chapterKnowledge }) =>
      navigate(route, { title: customName, type: qrType, subjectId, gradeId, chapterKnowledge }),
  });

const sources = [
  { name: '教辅选题', open: () => navigate('UserTeachingList', { autoEnter: true }) },
  { name: 'PDF上传', open: upload('TopicStyle') },
  { name: '拍照上传', open: upload('SinglePhoto') },
  { name: '试卷选题', open: () => navigate('PaperList') },
];
/**
 * `value` is the position in `sources`; it picks the icon here and the action in `submit`, so
 * reordering the sources means reordering `work_sources` too.
 */
const titles = sources.map(({ name }, value) => ({ name, value, icon: work_sources[value]! }));

/** Where the questions of a new work come from. */
export default function NewWorkAlert(popup: PopupProps) {
  return <ChoosOnlineType {...popup} titles={titles} columns={2} submit={(index) => sources[index]!.open()} />;
}
