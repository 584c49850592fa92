/*
 * Takes the questions of a document into a work from `useLessonWork`, then asks for the question
 * types of the subject. Only with those types does it replace this screen with the list for
 * recording.
 */
import { useQbTypeDetailsMutation } from '@/api/shell/lookups';
import { replaceRoute } from '@/nav/navigation';
import { useParams } from '@/nav/useParams';
import { useLessonWork } from '../useLessonWork';
import { NumberingForm } from './NumberingForm';

/** A document becomes a work to record lessons on. */
export default function TopicStyleMovie() {
  const { subjectId = '' } = useParams('TopicStyleMovie');
  return (
    <NumberingForm
      receiver={useLessonWork()}
      goOn={(imported, from) =>
        useQbTypeDetailsMutation.send(
          { useTypes: subjectId },
          { from, moves: (defaultTypes) => replaceRoute('WordListMovie', { ...imported, type: 1, defaultTypes }) },
        )
      }
    />
  );
}
