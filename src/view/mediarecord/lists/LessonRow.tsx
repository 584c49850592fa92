/*
 * Draws one lesson as a card whose content is ruled by a `RowForm`. The form names its tags and
 * buttons by key; the row looks each one up in `tags` or `buttons` and calls it with the lesson to
 * get the props to draw. `share`, `rename` and `remove` are functions instead, and a list that
 * leaves one out does not offer it. The row itself keeps no state.
 */
import { StyleSheet, Text, View } from 'react-native';
import { canShare, lessonPlace, lessonTitle, type MicroLesson } from '@/domain/lessons/microLesson';
import { clock } from '@/domain/time/time';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { SmallButton } from '@/ui/buttons/SmallButton';
import { TextButton } from '@/ui/buttons/TextButton';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { Card, CardTitle } from '@/ui/cards/Card';
import { DeletableCard } from '@/ui/cards/DeletableCard';
import { colors } from '@/ui/colors';
import { Tag } from '@/ui/content/Tag';
import { editName, share_blue } from '@/ui/images';
import { buttons } from './lessonActions';
import { tags, type LessonTag } from './lessonTags';

/** What the rows of one list show and offer. */
export interface RowForm {
  /**
   * Keys of the `tags` table, drawn in the order given. They serve as React keys too, so a name
   * must not occur twice.
   */
  tags?: (keyof typeof tags)[];
  /**
   * Keys of the `buttons` table, under the same rules of order and uniqueness; a name that the
   * table lacks does not compile.
   */
  buttons: (keyof typeof buttons)[];
  /** A library tells what a lesson is about, the other lists how long it is. */
  isLibrary?: boolean;
  /** Of the time that stands in for a name. */
  datePattern?: string;
  /** What "分享" does; it is offered for a lesson that has passed. */
  share?: (lesson: MicroLesson) => void;
  /**
   * Puts a button beside the title, and is called with the lesson of that row.
   */
  rename?: (lesson: MicroLesson) => void;
  /** Stands behind the row. */
  remove?: (lesson: MicroLesson) => void;
}

/**
 * Only a tag with an `onPress` is wrapped in a touchable. The `View` in between gives the
 * touchable a host view as its child, whatever `Tag` renders.
 */
function TagView({ text, tone = 'grey', onPress }: LessonTag) {
  const tag = <Tag text={text} tone={tone} />;
  return onPress ? (
    <TouchableWithoutFeedback onPress={onPress}>
      <View>{tag}</View>
    </TouchableWithoutFeedback>
  ) : (
    tag
  );
}

/**
 * `onDelete` stays undefined for a form without `remove`; an arrow function passed regardless
 * would offer a deletion with nothing behind it. Outside a library, a lesson without `seconds`
 * shows the clock at 0.
 */
export function LessonRow({ lesson, form }: { lesson: MicroLesson; form: RowForm }) {
  const { isLibrary, share, rename, remove } = form;
  // Worked out once, so that the name of the card and the heading on it agree.
  const title = lessonTitle(lesson, form.datePattern);
  // Empty parts are dropped before joining: a name without a place gives one line and no stray
  // break. With neither, the text is '' and its box is not drawn.
  const about = isLibrary ? [lesson.chapterKnowledgeDomain?.name, lessonPlace(lesson)].filter(Boolean).join('\n') : '';
  return (
    <DeletableCard width={70} onDelete={remove && (() => remove(lesson))}>
      <Card name={title}>
        <View style={styles.line}>
          <View style={styles.heading}>
            <CardTitle numberOfLines={2}>{title}</CardTitle>
            {rename && (
              <ButtonImage
                source={editName}
                accessibilityLabel="重命名"
                style={styles.icon}
                containerStyle={styles.rename}
                onPress={() => rename(lesson)}
              />
            )}
          </View>
          {share && canShare(lesson) && (
            <TextButton title="分享" icon={share_blue} onPress={() => share(lesson)} style={styles.share} />
          )}
        </View>
        {!!about && <Text style={styles.about}>{about}</Text>}
        <View style={[styles.line, styles.foot]}>
          <View style={styles.line}>
            {!isLibrary && <Text style={styles.length}>{clock(lesson.seconds || 0)}</Text>}
            {form.tags?.map((name) => (
              <TagView key={name} {...tags[name](lesson)} />
            ))}
          </View>
          <View style={[styles.line, styles.buttons]}>
            {form.buttons.map((name) => (
              <SmallButton key={name} {...buttons[name](lesson)} />
            ))}
          </View>
        </View>
      </Card>
    </DeletableCard>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  heading: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  rename: { width: 32, height: 32, marginVertical: -4 },
  icon: { width: 16, height: 16 },
  share: { marginVertical: -4, paddingLeft: 8 },
  about: {
    padding: 10,
    borderRadius: 6,
    overflow: 'hidden',
    backgroundColor: colors.page,
    fontSize: 13,
    lineHeight: 20,
    color: colors.secondary,
  },
  foot: { flexWrap: 'wrap', rowGap: 12 },
  length: { marginRight: 4, fontSize: 13, color: colors.hint },
  buttons: { marginLeft: 'auto', gap: 8 },
});
