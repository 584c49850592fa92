/*
 * Defines a sheet that lists the members of the class to be read, with no choice to make and
 * nothing to confirm.
 */
import { StyleSheet } from 'react-native';
import type { ScreenMember } from '@/domain/lessons/screen';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { MemberList, MemberRow } from './MemberList';

export const memberManagementComponentName = 'MemberManagement';

/**
 * The rows get no children and no touch handler, so closing is the one action the sheet itself
 * offers.
 */
const MemberManagement = ({ students, hide }: PopupProps & { students: ScreenMember[] }) => (
  <SheetFrame title="管理成员" hide={hide} style={styles.sheet}>
    <MemberList students={students} row={(member) => <MemberRow member={member} />} />
  </SheetFrame>
);

export const showMembers = defineSheet(memberManagementComponentName, MemberManagement);

const styles = StyleSheet.create({ sheet: { height: 500 } });
