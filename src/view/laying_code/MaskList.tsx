/*
 * Shows the laid files handed over by the route as cards with a download menu and, except for
 * lecturing files, a button that makes copies for a class. The PDF opens directly, while the ZIP
 * entry first asks for the work's packages. Copies go from the class sheet through a mutation to
 * the task page.
 */
import { useQueryMaskExtendDetailsMutation } from '@/api/laying/laidFiles';
import { copiesTask, useExtendQbToClassMaskMutation } from '@/api/laying/tasks';
import type { MaskDomain } from '@/domain/laying/files';
import { ContentMode, PageType } from '@/domain/laying/settings';
import { navigate } from '@/nav/navigation';
import { useParams } from '@/nav/useParams';
import { MenuLine } from '@/ui/buttons/MenuLine';
import { PopoverMenu } from '@/ui/buttons/PopoverMenu';
import { SmallButton } from '@/ui/buttons/SmallButton';
import { chooseClass } from './ChooseClass';
import { CardTrigger, FileCard } from './FileCard';
import { FileList } from './FileList';

/**
 * Indexed by isUseLastFile; a missing value counts as 0 and gets the first name.
 */
const modeNames = ['原始文件铺码', '一页一题铺码', '专用题卡铺码'];

const showPdf = ({ qbJson, destPdf }: MaskDomain) =>
  navigate('PreviewPdf', { qbrName: qbJson?.name ?? '', qbrUrl: destPdf, share: true });

const showPackages = ({ qbId, qbJson }: MaskDomain) =>
  useQueryMaskExtendDetailsMutation.start(
    { qbId },
    {
      // With exactly one package the address is taken from the file, not from the answer. It is
      // there because card offers the ZIP entry only for files with a zipUrl. None or several
      // packages open the list.
      opens: (packages) =>
        packages?.length === 1
          ? navigate('DownloadZip', { zipUrl: qbJson!.zipUrl! })
          : navigate('MaskZipList', { datas: packages ?? [] }),
    },
  );

const copyForClass = ({ qbId, isQbOrQbr }: MaskDomain) =>
  chooseClass({
    submit: (classId) =>
      useExtendQbToClassMaskMutation.start(
        { qbId, isQbOrQbr, classId },
        { opens: (task) => navigate('MaskTask', copiesTask(task)) },
      ),
  });

/**
 * The PDF must stay first: card cuts the menu to one entry where there is no zipUrl, and the index
 * tapped is looked up in this uncut list.
 */
const downloads = [
  { title: 'PDF文件', open: showPdf },
  { title: 'ZIP文件', open: showPackages },
];

const card = (file: MaskDomain) => (
  <FileCard
    tag={file.wordPageType === PageType.portrait ? '竖版' : '横版'}
    name={file.qbJson?.name}
    note={modeNames[file.isUseLastFile ?? 0]}
    time={file.updateTime}
  >
    <PopoverMenu
      trigger={<CardTrigger title="下载" />}
      options={downloads.slice(0, file.qbJson?.zipUrl ? 2 : 1).map(({ title }) => (
        <MenuLine key={title} title={title} />
      ))}
      onPress={(index) => downloads[index]!.open(file)}
    />
    {file.isUseLastFile !== ContentMode.lecturing && (
      <SmallButton look="tinted" title="班级智能本" onPress={() => copyForClass(file)} />
    )}
  </FileCard>
);

/** The laid files of a work. */
export default function MaskList() {
  return <FileList files={useParams('MaskList').data} card={card} />;
}
