/*
 * Passes the questions of a document on to one of two places, chosen by `repick`. An empty work
 * goes on to the `WordList` route with them as parameters. Otherwise they go into the store, where
 * `WorkEditList`, which opened this screen, reads them and merges their texts.
 */
import { withDefaultCount } from '@/domain/editing/editedQuestion';
import { replaceRoute } from '@/nav/navigation';
import { useParams } from '@/nav/useParams';
import { changePickResult } from '@/store/slices/correct';
import { dispatch } from '@/store/store';
import { NumberingForm } from './NumberingForm';

/** A document fills an empty work (`repick`), or gives a card's questions their texts. */
export default function TopicStyleCard() {
  const { qbId, repick, title, type, defaultTypes } = useParams('TopicStyleCard');
  return (
    <NumberingForm
      isWord={!repick}
      receiver={() => Promise.resolve({ qbId, title })}
      goOn={({ pickerResult, ...imported }, from) => {
        if (repick) {
          replaceRoute('WordList', {
            ...imported,
            pickerResult: pickerResult.map(withDefaultCount),
            type,
            defaultTypes,
          });
        } else {
          dispatch(changePickResult(pickerResult));
          from.close();
        }
      }}
    />
  );
}
