/*
 * Shows the files linked to a record in two tabs, photos and other files, and lets those who may
 * edit add and remove them. One query reads all links of the type, and each tab filters that list
 * for itself. A tab's entry supplies its test, its card and its way of choosing a file, while
 * adding goes through one shared upload function.
 */
import type { ReactElement } from 'react';
import { StyleSheet } from 'react-native';
import { uploadService } from '@/api/core/uploadService';
import { useDeleteOcSfsMutation, useOcSfDetails } from '@/api/research/links';
import { isEditable, isPhoto } from '@/domain/research/links';
import { LinkKind, type OcSf } from '@/domain/research/openCourse';
import { ChipKind } from '@/domain/research/tags';
import { navigate } from '@/nav/navigation';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { documentSource } from '@/platform/files/documentSource';
import type { FilePart } from '@/platform/net/multipart';
import { confirm } from '@/popup/confirm';
import { chooseDocument } from '@/service/files/chooseDocument';
import { useLoginUserInfo } from '@/store/loginState';
import { documentIcon } from '@/ui/images/documents';
import { TabView } from '@/ui/layout/TabView';
import { WebImage } from '@/ui/pictures/WebImage';
import { SwipeRow } from '@/ui/rows/SwipeRow';
import { choosePhoto } from '../choosePhoto';
import { ItemRow } from '../lists/ItemRow';
import { LinkFrame } from './LinkFrame';
import { openRecordFile } from './openRecordFile';

const documentKinds = {
  endings: ['pdf', 'doc', 'docx', 'ppt', 'pptx', 'xls', 'xlsx'],
  reg: /.docx|.pdf|.doc|.pptx|.ppt|.xls|.xlsx/,
};

type Upload = (file: FilePart, name?: string) => void;

/**
 * What differs between the tabs; the screen reads everything else from the record.
 */
interface Tab {
  title: string;
  word: string;
  holds: (link: OcSf) => boolean;
  card: (link: OcSf, index: number, all: OcSf[]) => ReactElement;
  choose: (upload: Upload) => void;
}

const tabs: Tab[] = [
  {
    title: '拍照',
    word: '照片',
    holds: isPhoto,
    // Here all is the tab's filtered list, which index counts in. For a pdf followed by photos A
    // and B, B has index 1 and the viewer gets just A and B; the unfiltered list would open the
    // wrong picture.
    card: ({ relaUrl }, index, all) => (
      <WebImage
        uri={relaUrl}
        accessibilityLabel={`照片${index + 1}`}
        style={styles.photo}
        onPress={() => navigate('ImageViewer', { imageUrls: all.map((photo) => photo.relaUrl!), index })}
      />
    ),
    choose: choosePhoto,
  },
  {
    title: '文件',
    word: '文件',
    // The exact opposite of the photo tab, so each link shows in one tab and none is lost.
    holds: (link) => !isPhoto(link),
    card: (file) => (
      <ItemRow name={file.name} icon={documentIcon(file.relaUrl ?? '')} onPress={() => void openRecordFile(file)} />
    ),
    // The file's own name is sent along only where documentSource.isScanned holds.
    choose: (upload) =>
      void chooseDocument(documentKinds, (file) => upload(file, documentSource.isScanned ? file.name : undefined)),
  },
];

/**
 * Nothing is deleted until the question is confirmed. The mutation takes a list, here of one.
 */
async function remove({ id }: OcSf, word: string) {
  if (await confirm({ title: `确定要删除此${word}吗？` })) useDeleteOcSfsMutation.start([{ id }]);
}

/** The courseware or the attachments of a record: photos, and other files. */
export default function ATtachFileList() {
  const { item, funItem, ...view } = useParams('ATtachFileList');
  useNavHeader(item.name);
  // The same type is used for reading and for uploading, so a new file belongs to the list on
  // screen. Any value but courseware means attachments.
  const type = funItem.value === ChipKind.courseware ? LinkKind.courseware : LinkKind.attachment;
  const canEdit = isEditable(item, view, useLoginUserInfo()?.id);
  const links = useOcSfDetails(item.id, type);
  // Upload returns nothing that a caller could wait for, so a rejection has to be caught here.
  const upload: Upload = (file, name) =>
    void uploadService.addOcSf({ type, openCourseId: item.id, name }, file).catch(() => undefined);

  // The place counts in tabs, whose titles are passed to TabView in the same order.
  function scene(place: number) {
    const { word, holds, card, choose } = tabs[place]!;
    const list = links.list.filter(holds);
    // Only an editor's cards are wrapped in a swipe row, so others get no way to delete.
    const row = (link: OcSf, index: number) =>
      canEdit ? (
        <SwipeRow width={70} onPress={() => void remove(link, word)}>
          {card(link, index, list)}
        </SwipeRow>
      ) : (
        card(link, index, list)
      );
    return (
      <LinkFrame
        query={{ ...links, list }}
        card={row}
        word={word}
        verb="添加"
        canEdit={canEdit}
        add={() => choose(upload)}
      />
    );
  }
  return <TabView data={tabs.map(({ title }) => title)} flexCount={tabs.length} renderScene={scene} />;
}

const styles = StyleSheet.create({ photo: { width: '100%', aspectRatio: 366 / 134, borderRadius: 10 } });
