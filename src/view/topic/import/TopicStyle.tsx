/*
 * Imports a document as a new work and opens its questions in `WordList`. `NumberingForm` does the
 * asking and uploading: it calls `receiver` to create the work, then `goOn`, which fetches the
 * subject's question types before moving.
 */
import { useQbTypeDetailsMutation } from '@/api/shell/lookups';
import { useAddOwnAppQbrMutation } from '@/api/works/works';
import { withDefaultCount } from '@/domain/editing/editedQuestion';
import { replaceRoute } from '@/nav/navigation';
import { useParams } from '@/nav/useParams';
import { NumberingForm } from './NumberingForm';

/** A document becomes a new work. */
export default function TopicStyle() {
  const { title, type, subjectId, gradeId, chapterKnowledge } = useParams('TopicStyle');
  const work = { name: title, qrType: type, subjectId, gradeId, chapterKnowledgeId: chapterKnowledge };
  return (
    <NumberingForm
      receiver={async () => ({ title, qbId: await useAddOwnAppQbrMutation.send(work) })}
      goOn={(imported, from) => {
        const pickerResult = imported.pickerResult.map(withDefaultCount);
        return useQbTypeDetailsMutation.send(
          { useTypes: subjectId ?? '' },
          {
            from,
            // `pickerResult` has to follow the spread, or the imported list without default counts
            // would win.
            moves: (defaultTypes) => replaceRoute('WordList', { ...imported, pickerResult, type, defaultTypes }),
          },
        );
      }}
    />
  );
}
