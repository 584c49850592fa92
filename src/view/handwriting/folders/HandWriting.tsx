/*
 * Lists folders and notebooks, opens the one tapped and offers a round button for a new folder. A
 * student can filter by subject, and that one choice goes into the query, the destination of a tap
 * and the new folder. A teacher gets no filter but has an extra header link to manage folders.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useHandWritingData } from '@/api/notebooks/notebooks';
import { destinationOf, type HandwritingRow } from '@/domain/notebooks/folder';
import { HeaderButton } from '@/nav/HeaderButton';
import { navigate } from '@/nav/navigation';
import { useHeaderRight } from '@/nav/useHeaderRight';
import { isTeacher } from '@/platform/appType';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { colors } from '@/ui/colors';
import { add_white } from '@/ui/images';
import { column } from '@/ui/layout/column';
import { ListStateLine } from '@/ui/lists/ListStateLine';
import { PagedList } from '@/ui/lists/PagedList';
import { SubjectFilterView } from '@/view/handwriting/lists/SubjectFilterView';
import { openAddFolder } from '@/view/handwriting/menu/AddFolder';
import { HandWritingItem } from './HandWritingItem';

/**
 * Stands outside the screen so that it is the same component on every render when passed to
 * useHeaderRight.
 */
const RightMenu = () => (
  <View style={styles.links}>
    <HeaderButton title="我的收藏" titleStyle={styles.link} onPress={() => navigate('BookCollection')} />
    {isTeacher() && <HeaderButton title="管理" titleStyle={styles.link} onPress={() => navigate('ClassifyManager')} />}
  </View>
);

/**
 * Shared by the button and the list's bottom padding: 30 + 45 = 75, so the last row can scroll
 * clear of the button that floats over it. Half the size is the radius, which makes it round.
 */
const add = { size: 45, above: 30 };

/** The user's folders and loose notebooks. */
export default function HandWriting() {
  useHeaderRight(RightMenu);
  // Undefined means that no subject is chosen. It stays so for a teacher, because the filter that
  // sets it is not drawn.
  const [subjectId, setSubjectId] = useState<string>();
  const query = useHandWritingData(subjectId);
  // destinationOf decides the screen from the row, its index, the kind of user and the subject, so
  // new kinds of row are handled there and not here.
  function open(row: HandwritingRow, index: number) {
    const [name, params] = destinationOf(row, index, isTeacher(), subjectId);
    // Taken apart, the two no longer show that they belong together.
    navigate(name, params as never);
  }
  // The footer line shows only for a partial result that already has rows; with no rows the list
  // shows a blank view instead.
  return (
    <View style={styles.page}>
      {!isTeacher() && <SubjectFilterView subjectCallback={setSubjectId} />}
      <PagedList
        query={query}
        empty={<View />}
        ListFooterComponent={query.isPartial && query.list.length > 0 ? <ListStateLine query={query} /> : null}
        initialNumToRender={14}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[column.list, { paddingTop: 12, paddingBottom: add.above + add.size }]}
        renderItem={({ item, index }) => <HandWritingItem row={item} onPress={() => open(item, index)} />}
      />
      <ButtonImage
        source={add_white}
        accessibilityLabel="新建文件夹"
        style={styles.plus}
        containerStyle={styles.add}
        onPress={() => openAddFolder({ subjectId })}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  links: { flexDirection: 'row', paddingRight: 8 },
  link: { marginHorizontal: -8, fontSize: 14 },
  add: {
    position: 'absolute',
    right: 16,
    bottom: add.above,
    width: add.size,
    height: add.size,
    borderRadius: add.size / 2,
    backgroundColor: colors.primary,
    boxShadow: '0 2px 6px rgba(0, 14, 24, 0.2)',
  },
  plus: { width: 24, height: 24 },
});
