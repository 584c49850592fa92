/*
 * Defines two search sheets, one for schools and one for the grades of a school, which differ only
 * in title and data source.
 */
import { useOrganGrades } from '@/api/account/organs';
import type { Named } from '@/domain/account/user';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SearchSheet, type PlaceChoice } from '@/popup/sheets/SearchSheet';
import { ListState, type ReadState } from '@/ui/lists/ListState';
import { useSchools } from './useSchools';

export const chooseSchoolComponentName = 'ChooseSchool';

type ChooseSchoolProps = PlaceChoice & PopupProps;

/**
 * The sheet gets bare names, so a choice is known by its position: callers look the index up in
 * their own list, which must have the same order.
 */
const sheetOf = (title: string, data: Named[], query: ReadState) => ({
  title,
  placeholder: '请输入想要搜索的学校',
  names: data.map(({ name }) => name),
  empty: <ListState query={query} />,
  height: 600,
});

function ChooseSchool(props: ChooseSchoolProps) {
  const { schools, query } = useSchools();
  return <SearchSheet {...props} {...sheetOf('学校列表', schools, query)} />;
}

/**
 * organId is split off here for the query and isn't passed on to SearchSheet.
 */
function ChooseGrade({ organId, ...props }: ChooseSchoolProps & { organId?: string }) {
  const query = useOrganGrades(undefined, organId);
  return <SearchSheet {...props} {...sheetOf('年级列表', query.list, query)} />;
}

export const chooseSchool = defineSheet(chooseSchoolComponentName, ChooseSchool);
export const chooseSchoolGrade = defineSheet('ChooseSchoolGrade', ChooseGrade);
