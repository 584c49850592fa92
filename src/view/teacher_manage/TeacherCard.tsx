/*
 * Draws one teacher as a row of fixed height with a button to edit, inside a SwipeRow that gets
 * the remove action. It holds no state: both actions are callbacks of the list that renders it.
 */
import { StyleSheet, Text, View } from 'react-native';
import { teacherName, type OrganTeacher } from '@/domain/classes/staff';
import { TextButton } from '@/ui/buttons/TextButton';
import { Card, cardStyles, CardTitle } from '@/ui/cards/Card';
import { Tag } from '@/ui/content/Tag';
import { editName } from '@/ui/images';
import { SwipeRow } from '@/ui/rows/SwipeRow';

const gap = 10;
/**
 * Height of the whole row with the gap below it, so the card itself is 110 - 10 = 100 high.
 * TeacherManage computes its list offsets from this number, so the row must keep to it.
 */
export const cardHeight = 110;

interface TeacherCardProps {
  teacher: OrganTeacher;
  edit: () => void;
  remove: () => void;
}

export function TeacherCard({ teacher, edit, remove }: TeacherCardProps) {
  // The defaults keep an undefined grade or subject from being joined in as the word "undefined".
  const { primaryGradeName = '', subjectName = '', userDomain } = teacher;
  const taught = primaryGradeName + subjectName;
  return (
    <View style={styles.row}>
      <SwipeRow width={70} onPress={remove}>
        <Card style={[cardStyles.line, cardStyles.tight, styles.card]}>
          <View style={cardStyles.texts}>
            <View style={cardStyles.line}>
              <CardTitle>{teacherName(teacher)}</CardTitle>
              <Tag text={taught} style={styles.taught} />
            </View>
            <Text style={cardStyles.note}>账号：{userDomain?.mobile}</Text>
          </View>
          <TextButton style={styles.link} icon={editName} title="编辑" onPress={edit} />
        </Card>
      </SwipeRow>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { height: cardHeight, paddingBottom: gap },
  card: { height: cardHeight - gap, paddingRight: 0 },
  taught: { flexShrink: 0 },
  link: { height: '100%', paddingLeft: 8, paddingRight: 16 },
});
