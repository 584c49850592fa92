/*
 * Lists the teacher's works by class and kind, each with two buttons: one looks up the laid files
 * and opens MaskList, the other reads the work's info in order to lay it. The class picked in
 * WorkClassList is kept in LayCodeList and goes down to the tabs, where each list makes its query
 * from class and kind. The buttons start their mutations through start, outside the components.
 */
import { useState } from 'react';
import { useQueryMaskDetailsMutation } from '@/api/laying/laidFiles';
import { useWorkListData } from '@/api/works/workLists';
import type { WorkItemType } from '@/config/constants';
import { canLay, kindNames, ownKinds, type Work } from '@/domain/works/work';
import { navigate } from '@/nav/navigation';
import { Toast } from '@/popup/Toast';
import { CreateButton } from '@/ui/buttons/CreateButton';
import { SmallButton } from '@/ui/buttons/SmallButton';
import { CardList, cardListStyles } from '@/ui/cards/CardList';
import { TabView } from '@/ui/layout/TabView';
import { WorkClassList } from '@/view/work/lists/WorkClassList';
import { showNewWorkAlert } from '@/view/work/newWork/openers';
import { FileCard } from './FileCard';
import { useWorkItemInfoMutation } from './layWork';

/**
 * An empty or missing answer ends in a toast, so MaskList gets at least one file from here.
 */
const showFiles = ({ id }: Work) =>
  useQueryMaskDetailsMutation.start(
    { qbId: id },
    { opens: (data) => (data?.length ? navigate('MaskList', { data }) : Toast.error('暂无铺码文件')) },
  );

/**
 * The work's id goes in twice, at the top and as qbId within params, the form in which
 * MaskSetting1 takes its own id and params.
 */
const lay = ({ id, periodId }: Work) =>
  useWorkItemInfoMutation.start({ id, params: { qbId: id, isQbOrQbr: 2, periodId } });

const LayCodeWorkItem = ({ work }: { work: Work }) => (
  <FileCard name={work.name}>
    <SmallButton look="tinted" title="铺码下载" enabled={canLay(work)} onPress={() => showFiles(work)} />
    <SmallButton look="tinted" title="去铺码" enabled={canLay(work)} onPress={() => lay(work)} />
  </FileCard>
);

function LayCodeWorkList({ type, classId }: { type: WorkItemType; classId?: string }) {
  const query = useWorkListData({ qrType: type, classId });
  const kind = kindNames[type];
  return (
    <>
      <CardList
        query={query}
        card={(work) => <LayCodeWorkItem work={work} />}
        emptyTitle={`暂无${kind}，先去创建${kind}吧`}
      />
      {query.list.length === 0 && <CreateButton title="创建作业" onPress={() => showNewWorkAlert()} />}
    </>
  );
}

/** The teacher's works by class and kind, to lay the dot pattern on. */
export default function LayCodeList() {
  // Undefined until WorkClassList reports a class, and passed on as such.
  const [classId, setClassId] = useState<string>();
  // Titles and scenes both follow the order of ownKinds, so the index of a tab finds its kind.
  return (
    <>
      <WorkClassList callback={({ id }) => setClassId(id)} />
      <TabView
        data={ownKinds.map((kind) => kindNames[kind])}
        flexCount={ownKinds.length}
        tabbarContainerStyle={cardListStyles.tabs}
        renderScene={(index) => <LayCodeWorkList type={ownKinds[index]!} classId={classId} />}
      />
    </>
  );
}
