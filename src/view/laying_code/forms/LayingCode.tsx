/*
 * Shows one tab of documents for each kind of record in the route's tabData, and lets the user
 * upload a new one. An upload goes from the document chooser to the settings sheet, whose answer
 * is sent with the file by uploadService. Tabs, lists and sheet all use the same filtered kinds,
 * so an index means the same kind in each.
 */
import { useRef } from 'react';
import { uploadService } from '@/api/core/uploadService';
import { useHeaderButton } from '@/nav/useHeaderButton';
import { useParams } from '@/nav/useParams';
import type { FilePart } from '@/platform/net/multipart';
import { Toast } from '@/popup/Toast';
import { chooseDocument } from '@/service/files/chooseDocument';
import { changeTabName } from '@/store/slices/smart';
import { dispatch } from '@/store/store';
import { CreateButton } from '@/ui/buttons/CreateButton';
import { cardListStyles } from '@/ui/cards/CardList';
import { TabView } from '@/ui/layout/TabView';
import { explainLayingCode } from './LayingCodeExplain';
import { LayingCodeList } from './LayingCodeList';
import { openUploadSetting } from './UploadSetting';

/** Open courses are not written on paper. */
const withoutForm = 1;
const documentKinds = { endings: ['pdf', 'docx'], reg: /.docx/ };

/** The documents of which a school makes the forms of its research records. */
export default function LayingCode() {
  const kinds = useParams('LayingCode').tabData.filter(({ hwType }) => hwType !== withoutForm);
  useHeaderButton('铺码说明', () => explainLayingCode());

  const shownTab = useRef(0);
  function noteTab(index: number) {
    // Repeated reports of the shown tab are ignored: going from 0 to 2 dispatches the name of
    // kinds[2], a second 2 dispatches nothing.
    if (index !== shownTab.current) dispatch(changeTabName(kinds[index]!.name));
    shownTab.current = index;
  }

  function upload(file: FilePart) {
    // The sheet needs at least one kind to start from.
    if (kinds.length === 0) return Toast.error('数据异常');
    openUploadSetting({ kinds, submit: (fields) => uploadService.addOwnHandwriting(fields, file) });
  }

  return (
    <>
      <TabView
        data={kinds.map(({ name }) => name)}
        flexCount={Math.min(kinds.length, 5)}
        onIndexChanged={noteTab}
        tabbarContainerStyle={cardListStyles.tabs}
        renderScene={(index) => <LayingCodeList type={kinds[index]?.hwType} />}
      />
      <CreateButton title="上传铺码文件" onPress={() => void chooseDocument(documentKinds, upload)} />
    </>
  );
}
