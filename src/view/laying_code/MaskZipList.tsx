/*
 * Lists the packages handed over in the route's datas, with no query here; the button on each card
 * opens DownloadZip with that package's zipUrl.
 */
import type { MaskExtendFile } from '@/domain/laying/files';
import { navigate } from '@/nav/navigation';
import { useParams } from '@/nav/useParams';
import { SmallButton } from '@/ui/buttons/SmallButton';
import { FileCard } from './FileCard';
import { FileList } from './FileList';

const card = ({ name, updateTime, zipUrl }: MaskExtendFile) => (
  <FileCard name={name} time={updateTime}>
    <SmallButton look="tinted" title="下载" onPress={() => navigate('DownloadZip', { zipUrl })} />
  </FileCard>
);

/** The packages of a work's class copies. */
export default function MaskZipList() {
  return <FileList files={useParams('MaskZipList').datas} card={card} />;
}
