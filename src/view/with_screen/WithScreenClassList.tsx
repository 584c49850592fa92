/*
 * Lets the teacher choose a class and one of its members, shows that member's answer to the
 * current question, and casts it. The class is part of the shared record and changes through
 * `changeScreen`, while the picked member is local state that nobody else sees until 投屏 is
 * pressed. The class id leads to the students, the student and the question lead to the strokes,
 * and the first of these with a page is drawn. Meanwhile `useWithScreenCollectData` keeps
 * collecting from the pens for as long as this is mounted.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useQueryNowMarksStorkess, useQueryScreenClassStudents } from '@/api/lessons/screens';
import { UserType, type Named } from '@/domain/account/user';
import { lecturing, type ScreenMember } from '@/domain/lessons/screen';
import { changeScreen } from '@/service/sharedScreen/changes';
import { latestRecord, useLatestRecord, useLiveRecord } from '@/service/sharedScreen/liveRecord';
import { SmallButton } from '@/ui/buttons/SmallButton';
import { ChipRow } from '@/ui/chips/ChipRow';
import { ClassMenu } from '@/ui/chips/ClassMenu';
import { colors } from '@/ui/colors';
import { ListStateLine } from '@/ui/lists/ListStateLine';
import { TopicPenStrokes } from '@/view/correct/TopicPenStrokes';
import { useWithScreenCollectData } from './useWithScreenCollectData';

interface WithScreenClassListProps {
  classes: Named[];
  /**
   * When absent, no class tab is selected.
   */
  classId?: string;
  /** Of an answer. */
  maxWidth: number;
}

/** A class, one of its members, and what that one wrote on the question chosen last. */
export function WithScreenClassList({ classes, classId, maxWidth }: WithScreenClassListProps) {
  const { qbId, qbtId } = useLatestRecord();
  // Follows the students cast in the live record, not the member picked below: picking someone
  // doesn't change whose pens are collected.
  useWithScreenCollectData(classId, useLiveRecord().screenStrokeDomains);
  // It is -1 when the class isn't in the list, which matches no tab.
  const classIndex = classes.findIndex(({ id }) => id === classId);
  const showClass = ({ id }: Named) => changeScreen(lecturing.showClass(latestRecord(), id));

  const studentsRead = useQueryScreenClassStudents(classId);
  const students = studentsRead.list;
  const [picked, pick] = useState<ScreenMember>();
  // The picked member counts only while that very object is in the list. After a change of class
  // it is no longer found, and the first student stands in without any reset of the state. An
  // empty list gives undefined.
  const student = students.find((member) => member === picked) ?? students[0];
  // Without a student the id is undefined, and the type falls back to that of a student.
  const asked = { userOrStudentId: student?.id, qbtId, userType: student?.userType ?? UserType.student };
  const answerRead = useQueryNowMarksStorkess(asked);
  // Only the first set of strokes is used. While nothing is loaded the empty list leaves `answer`
  // undefined, and so `page` too, and the state line is shown instead.
  const [answer] = answerRead.data?.markStrokes ?? [];
  const page = answer?.mark?.maskPageDomain;
  // A cast names the type that the answer itself carries, and a student's when there is no page to
  // show.
  const userType = page ? answer.userType : UserType.student;
  // Casting works without an answer, but needs a member: the button is enabled only when there is
  // one. The record is read at the press, so a question chosen meanwhile is kept.
  const cast = ({ id, name }: ScreenMember) =>
    changeScreen(lecturing.cast(latestRecord(), classId, { id, userType, name }));

  return (
    <>
      <ChipRow
        look="tab"
        items={classes}
        isSelected={(_, index) => index === classIndex}
        onPress={showClass}
        end={<ClassMenu data={classes} index={classIndex} onChangeIndex={(index) => showClass(classes[index]!)} />}
        style={styles.strip}
      />
      <ChipRow
        look="pill"
        items={students}
        isSelected={(member) => member === student}
        onPress={pick}
        style={styles.strip}
      />
      <View style={styles.area}>
        <View style={styles.frame}>
          {page && (
            <TopicPenStrokes
              key={`${student?.id} ${qbtId}`}
              oneTopicData={{ ...answer.mark, paperWidth: page.width, paperHeight: page.height, maxWidth }}
              onePageData={{
                qbId: qbId ?? '',
                userType: UserType.student,
                studentId: student?.id,
                pageData: page,
              }}
            />
          )}
          {!page && <ListStateLine query={student ? answerRead : studentsRead} style={styles.state} />}
          <View style={styles.end}>
            <SmallButton title="投屏" containStyle={styles.cast} enabled={!!student} onPress={() => cast(student!)} />
          </View>
        </View>
      </View>
    </>
  );
}

/**
 * Fixed, because `WithScreen` doesn't measure the strips but adds their sum, 2 * 44 = 88, to find
 * where the answer starts. A strip of another height would put its floating button in the wrong
 * place.
 */
const stripHeight = 44;
/** Of the classes and their members, above the answer. */
export const stripsHeight = 2 * stripHeight;

const styles = StyleSheet.create({
  strip: { height: stripHeight, alignItems: 'center' },
  area: { minHeight: 400, paddingHorizontal: 15, paddingTop: 8 },
  frame: { minHeight: 100, borderWidth: 1, borderRadius: 6, borderColor: colors.disabled, overflow: 'hidden' },
  state: { paddingTop: 12 },
  // Clear of the floating button, which on a phone stands just here.
  end: { marginTop: 'auto', padding: 10, paddingRight: 64 },
  cast: { width: 84, marginLeft: 'auto' },
});
