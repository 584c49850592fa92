/*
 * Puts the two ways to bind pens and the two to unbind them under tabs of one page. Each tab does
 * its own searching and shares no state through this page.
 */
import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavHeader } from '@/nav/useNavHeader';
import { colors } from '@/ui/colors';
import { TabView } from '@/ui/layout/TabView';
import { SingleBindPen } from './SingleBindPen';
import { UnBindPenGroup } from './UnBindPenGroup';
import { UnBindPenMulty } from './UnBindPenMulty';
import { UnBindPenSingle } from './UnBindPenSingle';

/**
 * Title and page stand together, so reordering or adding an entry can't mismatch them.
 */
const tabs: { title: string; Page: ComponentType }[] = [
  { title: '单个绑定', Page: SingleBindPen },
  { title: '分组绑定', Page: UnBindPenGroup },
  { title: '单个解绑', Page: UnBindPenSingle },
  { title: '批量解绑', Page: UnBindPenMulty },
];

/** Whose the pens of the school are, for its administrators. */
export default function UnBindPenPage() {
  useNavHeader('智笔管理', colors.white);
  return (
    <View style={styles.page}>
      <TabView
        data={tabs.map(({ title }) => title)}
        flexCount={3}
        renderScene={(index) => {
          // The index comes from the titles of this same array, so an entry exists. JSX needs the
          // capital letter to treat Page as a component.
          const { Page } = tabs[index]!;
          return <Page />;
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white } });
