import { StyleSheet, Text, View } from 'react-native';
import { teacherName, type OrganTeacher } from '@/domain/classes/staff';
import { TextButton } from '@/ui/buttons/TextButton';
import { colors } from '@/ui/colors';
import { editName } from '@/ui/images';
import { SwipeRow } from '@/ui/rows/SwipeRow';

const gap = 10;
export const cardHeight = 110;

interface TeacherCardProps {
  teacher: OrganTeacher;
  edit: () => void;
  remove: () => void;
}

export function TeacherCard({ teacher, edit, remove }: TeacherCardProps) {
  const { primaryGradeName = '', subjectName = '', userDomain } = teacher;
  const taught = primaryGradeName + subjectName;
  return (
    <View style={styles.row}>
      <SwipeRow width={70} onPress={remove}>
        <View style={styles.card}>
          <View style={styles.about}>
            <View style={styles.heading}>
              <Text numberOfLines={1} style={styles.name}>
                {teacherName(teacher)}
              </Text>
              {!!taught && <Text style={styles.taught}>{taught}</Text>}
            </View>
            <Text style={styles.account}>账号：{userDomain?.mobile}</Text>
          </View>
          <TextButton style={styles.link} icon={editName} title="编辑" onPress={edit} />
        </View>
      </SwipeRow>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { height: cardHeight, paddingBottom: gap },
  card: {
    height: cardHeight - gap,
    paddingLeft: 16,
    borderRadius: 10,
    backgroundColor: colors.white,
    flexDirection: 'row',
    alignItems: 'center',
  },
  about: { flex: 1 },
  heading: { flexDirection: 'row', alignItems: 'center' },
  name: { flexShrink: 1, fontSize: 18, fontWeight: 'bold', color: colors.text },
  taught: {
    flexShrink: 0,
    marginLeft: 10,
    paddingHorizontal: 10,
    borderRadius: 11,
    overflow: 'hidden',
    backgroundColor: colors.tint,
    fontSize: 12,
    lineHeight: 22,
    color: colors.primary,
  },
  account: { marginTop: 12, fontSize: 14, color: colors.secondary },
  link: { height: '100%', paddingLeft: 8, paddingRight: 16 },
});
