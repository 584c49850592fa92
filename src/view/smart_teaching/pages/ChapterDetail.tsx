/*
 * Shows the pages of one record, starting from those the route brought along and moving to the
 * screen's own query once that has a newer answer. `useRecordPages` joins the two, `usePageIndex`
 * keeps the position, and the page on show decides what the header offers: the heart, and for
 * one's own photo also a delete button. Adding and sharing sit in the row at the bottom. A record
 * opened from the quality list is treated as someone else's, even if it is the user's own.
 */
import { useNavigation } from '@react-navigation/native';
import { replaceEqualDeep } from '@tanstack/react-query';
import { useLayoutEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { uploadService } from '@/api/core/uploadService';
import { useDeleteOcSfsMutation } from '@/api/research/links';
import { useQueryOcUsersScoreItemDetails } from '@/api/research/recordPages';
import { addUserOcPraiseMutation, deleteUserOcPraiseMutation } from '@/api/research/records';
import { LinkKind, photoPage, type OpenCourse, type RecordPage } from '@/domain/research/openCourse';
import { HeaderButton } from '@/nav/HeaderButton';
import { useParams } from '@/nav/useParams';
import { confirm } from '@/popup/confirm';
import { useLoginUserInfo } from '@/store/loginState';
import { useSelector } from '@/store/store';
import { ButtonRow } from '@/ui/buttons/ButtonRow';
import { colors } from '@/ui/colors';
import { usePageEnd } from '@/ui/layout/usePageEnd';
import { EmptyComponent } from '@/ui/lists/EmptyComponent';
import { choosePhoto } from '../choosePhoto';
import { AnimHeart } from './AnimHeart';
import { shareRecordPages } from './shareRecordPages';
import { StrokesPager, usePageIndex } from './StrokesPager';

/**
 * The upload is not awaited, and a rejection ends here instead of going unhandled.
 */
const addPhoto = (openCourseId: string) =>
  choosePhoto(
    (file) => void uploadService.addOcSf({ type: LinkKind.photo, openCourseId }, file).catch(() => undefined),
  );

async function deletePhoto(id: string) {
  if (await confirm({ title: '确定要删除此页笔迹吗？' })) useDeleteOcSfsMutation.start([{ id }]);
}

/** It stays without pages too, and so remembers the praise. */
function Actions({ item, hasPages, photoId }: { item: OpenCourse; hasPages: boolean; photoId?: string }) {
  const userId = useLoginUserInfo()?.id ?? '';
  // An `isPraise` of 0 means praised. It is read for the first render only; from then on this
  // state is what counts.
  const [hasPraise, setPraise] = useState(item.isPraise === 0);
  const write = hasPraise ? deleteUserOcPraiseMutation : addUserOcPraiseMutation;
  // The state flips in `then`, not at the press, so until the write has come through the heart
  // keeps its picture and the next press picks the same mutation.
  const toggle = () => write.start({ ocId: item.id, userId }, { then: () => setPraise(!hasPraise) });
  return (
    <View style={styles.row}>
      {!!photoId && <HeaderButton title="删除" titleStyle={styles.delete} onPress={() => void deletePhoto(photoId)} />}
      {hasPages && <AnimHeart hasPraise={hasPraise} onPress={toggle} />}
    </View>
  );
}

/** The pages that the screen was opened with, until its own answer differs from them. */
function useRecordPages(item: OpenCourse, data: RecordPage[]) {
  // The moment that separates old answers from new ones. An answer cached before it loses to the
  // pages from the route, which were read just before opening; without any answer `dataUpdatedAt`
  // is 0 and loses as well.
  const [openedAt] = useState(Date.now);
  const { list, dataUpdatedAt } = useQueryOcUsersScoreItemDetails(item);
  const latest = dataUpdatedAt > openedAt ? list : data;
  // If the answer equals the pages from the route, the very same array is returned. `StrokesPager`
  // reads strokes again whenever its list is another object, so an equal copy would cost a
  // needless reload.
  return useMemo(() => replaceEqualDeep(data, latest), [data, latest]);
}

/** The pages of one record: to praise, add photos to and share. */
export default function ChapterDetail() {
  const { item, data, userOrStudentId, isFromHigh } = useParams('ChapterDetail');
  const tabName = useSelector(({ smart }) => smart.tabName);
  const isOwn = useLoginUserInfo()?.id === item.userId && !isFromHigh;
  const pages = useRecordPages(item, data);
  const [index, setIndex] = usePageIndex(pages.length);
  // Undefined when the record has no pages; the empty text then takes the pager's place.
  const page = pages[index];

  const navigation = useNavigation();
  const hasPages = !!page;
  // Set only for a photo in one's own record, so written pages and the records of others get no
  // delete button.
  const photoId = isOwn && page?.isQueryHistory === photoPage ? page.id : undefined;
  // A layout effect, so the header is in place before the screen is painted. It depends on
  // `hasPages` and `photoId` and not on the page, so turning from one written page to another
  // leaves the header alone.
  useLayoutEffect(() => {
    navigation.setOptions({ headerRight: () => <Actions item={item} hasPages={hasPages} photoId={photoId} /> });
  }, [navigation, hasPages, item, photoId]);

  return (
    <View style={styles.full}>
      <View style={styles.full}>
        {page ? (
          <StrokesPager data={pages} index={index} indexChange={setIndex} studentId={userOrStudentId ?? item.userId} />
        ) : (
          <EmptyComponent title={isFromHigh ? '暂无笔迹' : `暂无笔迹，可拍照上传${tabName}记录`} />
        )}
      </View>
      <ButtonRow
        buttons={[
          isOwn && { title: '拍照上传', onPress: () => addPhoto(item.id) },
          !isFromHigh && page && { title: '分享笔迹', onPress: () => shareRecordPages(item, pages) },
        ]}
        style={usePageEnd()}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  full: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center' },
  delete: { color: colors.danger },
});
