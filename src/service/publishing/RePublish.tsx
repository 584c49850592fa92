/*
 * Lets a teacher choose the classes that get a work, set the terms class by class, and send the
 * result as one update. The stored links come from a query and are merged into a local draft;
 * chips and setting rows then replace that draft through the helpers of `publishDraft`. `finish`
 * checks the draft, turns it into changes against the links and hides the sheet once `submit`
 * resolves. Until the links are there, no settings are shown and finishing just reads them again.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useCheckOneQbrClassToDels } from '@/api/works/publishClasses';
import { toggled } from '@/domain/toggled';
import {
  changesOf,
  draftRefusal,
  shownSettings,
  withChosen,
  withLinks,
  withSettings,
  type PublishDraft,
} from '@/domain/works/publishDraft';
import { defaultQbrClassSet, type ClassLinks, type QbAndClassesUpdate, type WorkKeys } from '@/domain/works/publishing';
import type { PopupProps } from '@/popup/define';
import { SettingRow } from '@/popup/rows/SettingRow';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { Toast } from '@/popup/Toast';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { ChipRow } from '@/ui/chips/ChipRow';
import { colors } from '@/ui/colors';
import { fold_arrow_images } from '@/ui/images';
import { column } from '@/ui/layout/column';
import { FormScroll } from '@/ui/layout/FormScroll';
import { ListStateLine } from '@/ui/lists/ListStateLine';
import { ClassChoice } from './ClassChoice';
import { PublishSettingRows } from './PublishSettingRows';
import { usePublishClasses } from './usePublishClasses';

export interface WorkToPublish extends WorkKeys {
  title?: string;
  /** The class whose settings are on show first. */
  classId?: string;
  /** 0: the work can be made a class's current one. */
  isExtendTemplate?: number;
}

interface RePublishProps extends WorkToPublish, PopupProps {
  /** Publishes it; the sheet stays when that fails. */
  submit: (update: QbAndClassesUpdate) => Promise<unknown>;
}

/**
 * Goes to the sheet's style and to `ClassChoice` as `sheetHeight`, so both have to use this one
 * number.
 */
const height = 530;

/**
 * Holds the draft and merges the server's answer into it, on arrival and again whenever its
 * content changes. Until then no class is chosen and the draft has the default settings.
 */
function usePublishDraft(links: ClassLinks & { hasLinks: boolean }, shown?: string) {
  const [draft, setDraft] = useState<PublishDraft>(() => ({
    chosen: [],
    shown,
    defaults: defaultQbrClassSet(),
    settings: {},
    isFolded: true,
  }));
  const { publishClass, userQbrClassSets } = links;
  const [taken, setTaken] = useState<Parameters<typeof withLinks>[2]>();
  const read = { publishClass, userQbrClassSets };
  // Setting state while rendering makes React render again at once, before the old draft is drawn.
  // `read` is a new object each time, so comparing by identity would never come to rest; the JSON
  // texts differ only when the content does. `taken` is the answer merged last, `undefined` at
  // first, and lets `withLinks` see the old links beside the new.
  if (links.hasLinks && JSON.stringify(read) !== JSON.stringify(taken)) {
    setTaken(read);
    setDraft(withLinks(draft, read, taken));
  }
  return [draft, setDraft] as const;
}

/** Which classes get a work, and on what terms. */
export default function RePublish({
  title,
  qbId,
  isQbOrQbr,
  periodId,
  classId,
  isExtendTemplate,
  submit,
  hide,
}: RePublishProps) {
  const links = useCheckOneQbrClassToDels(qbId, isQbOrQbr, periodId);
  const [draft, setDraft] = usePublishDraft(links, classId);
  const { chosen, shown, isFolded } = draft;
  const { classes, ownIds } = usePublishClasses(chosen);
  const [hasSetTerms, setHasSetTerms] = useState(false);

  // Returns the choice that holds after the tap: the new list, or the unchanged `chosen` when the
  // tap is refused.
  function toggle(id: string) {
    if (links.notCanDelClassIds.includes(id)) {
      Toast.error(links.notCalDelMsg[id] || '已经有人提交或批改，无法删除');
      return chosen;
    }
    // Taking away a class that is already published needs the check to have answered. Until then
    // the tap reads again and changes nothing, while a class that was chosen only in this draft
    // can go at once.
    if (!links.isChecked && links.publishClass.includes(id) && chosen.includes(id)) {
      links.retry();
      return chosen;
    }
    const next = toggled(chosen, id);
    setDraft(withChosen(draft, next));
    return next;
  }

  function finish() {
    // Without the stored settings, the defaults would take their place.
    if (!links.hasLinks) return links.retry();
    const refusal = draftRefusal(draft);
    if (refusal) {
      // Brings the refused class on show, so that the rows below are the ones the toast is about;
      // the rest of the draft stays.
      setDraft({ ...draft, shown: refusal.classId });
      return Toast.error(refusal.reason);
    }
    const update = { qbId, isQbOrQbr, periodId, ...changesOf(draft, links, ownIds) };
    return submit(update).then(hide);
  }

  // A failed read leaves the button enabled, because a press then leads to the retry in `finish`.
  // While the first read is still under way it is disabled, as it is with no class chosen.
  const enabled = chosen.length > 0 && (links.hasLinks || links.isError);
  return (
    <SheetFrame
      title="发布班级"
      hide={hide}
      confirm={{ title: '完成', onPress: finish, enabled }}
      isUnsaved={hasSetTerms}
      style={{ height }}
    >
      <Text style={styles.title} numberOfLines={1}>
        {title}
      </Text>
      <FormScroll contentContainerStyle={column.form}>
        <ClassChoice classes={classes} chosen={chosen} toggle={toggle} hint="可取消已发布班级" sheetHeight={height} />
        <View style={styles.divider} />
        <SettingRow title="发布设置" hint="可针对每个班级分别设置">
          <ButtonImage
            source={fold_arrow_images[isFolded ? 0 : 1]}
            accessibilityLabel={isFolded ? '展开' : '收起'}
            style={styles.arrow}
            containerStyle={styles.fold}
            onPress={() => setDraft({ ...draft, isFolded: !isFolded })}
          />
        </SettingRow>
        {!isFolded && (
          <ChipRow
            items={classes.filter(({ id }) => chosen.includes(id))}
            isSelected={({ id }) => id === shown}
            onPress={({ id }) => setDraft({ ...draft, shown: id })}
          />
        )}
        {!links.hasLinks && <ListStateLine query={links.linksRead} style={styles.state} />}
        {links.hasLinks && !!shown && (
          <PublishSettingRows
            // What another class has isn't brought by a choice.
            key={shown}
            settings={shownSettings(draft)}
            onChange={(change) => {
              // Stays true for as long as the sheet is mounted, even if the setting is put back.
              setHasSetTerms(true);
              // Works on the latest draft and not the one of this render, so a change that is
              // reported late doesn't undo what came in between.
              setDraft((latest) => withSettings(latest, change));
            }}
            offersCurrent={isExtendTemplate === 0}
            isOthersClass={!ownIds.includes(shown)}
          />
        )}
      </FormScroll>
    </SheetFrame>
  );
}

const styles = StyleSheet.create({
  title: { flexShrink: 0, paddingHorizontal: 16, fontSize: 14, color: colors.secondary, textAlign: 'center' },
  divider: { height: 6, backgroundColor: colors.page },
  state: { paddingTop: 40, paddingBottom: 40, textAlign: 'center' },
  fold: { marginLeft: 'auto', width: 48, height: '100%', alignItems: 'flex-end' },
  arrow: { width: 16, height: 16 },
});
