/*
 * Collects name, grade, subject, classes and terms for a paper or an answer card. State starts
 * from the props, then from the remembered screening, then from the login. `finish` checks the
 * times and then splits: a paper takes its settings along to the layout page, while a card is
 * posted from here and leads to the success page. Both are built from the same `shared` and
 * `terms`, so a new field there reaches both.
 */
import { useState } from 'react';
import { Keyboard } from 'react-native';
import { useQbtRedisCustomName } from '@/api/papers/paperLookups';
import { useAddClassStudentsCardReels, type NewCard } from '@/api/works/answerCards';
import { MakeType, screeningOptions } from '@/domain/papers/paperOptions';
import { toggled } from '@/domain/toggled';
import { defaultQbrClassSet, timesRefusal } from '@/domain/works/publishing';
import { navigate } from '@/nav/navigation';
import type { PopupProps } from '@/popup/define';
import { ChipsRow, ChoiceRow, SettingRow, yesOrNo, type Choices } from '@/popup/rows/SettingRow';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { Toast } from '@/popup/Toast';
import { useLoginUserGradeEditionSubject } from '@/store/loginState';
import { isDev } from '@/store/serverType';
import { useSelector } from '@/store/store';
import { useDraft } from '@/ui/inputs/useDraft';
import { column } from '@/ui/layout/column';
import { FormScroll } from '@/ui/layout/FormScroll';
import { ClassChoice } from './ClassChoice';
import { DocumentNameRow } from './DocumentNameRow';
import { PublishSettingRows } from './PublishSettingRows';
import { usePublishClasses } from './usePublishClasses';

interface PaperPublishSettingProps extends PopupProps {
  makeType: MakeType;
  qbtRedisKeyType?: number;
  /** Those of the basket or the screening that the paper comes from; the teacher can't choose others. */
  useGradeId?: string;
  useSubjectId?: string;
  pushErrorCount?: number;

  // Of an answer card
  totalScore?: number;
  qbrTitleDomains?: NewCard['qbrTitleDomains'];
  /** The template that it is made from. */
  tempCardSuperId?: string;
  /** 0: it extends a template. */
  isExtendTemplate?: number;
}

/**
 * Also handed to the sheet with more classes, which has to cover this one exactly.
 */
const height = 500;
const isAddScore = 2;
const kinds: Choices['choices'] = [
  ['作业', 1],
  ['考卷', 2],
];
const matchings: Choices['choices'] = [
  ['顺序匹配', 1],
  ['题型匹配', 2],
];

/** Sets a paper up before it is laid out and made, or publishes an answer card. */
export default function PaperPublishSetting(props: PaperPublishSettingProps) {
  const { makeType, qbtRedisKeyType, pushErrorCount, tempCardSuperId, hide, hideThen } = props;
  const volume = useSelector((state) => state.volume);
  const { grades, subjects, firstGrade, firstSubject } = useLoginUserGradeEditionSubject();
  // The prop wins over the screening, and an empty string counts as none. Whatever is found here
  // also hides the row of chips below, so the grade can't be changed.
  const fixedGrade = props.useGradeId || volume.gradeId;
  const fixedSubject = props.useSubjectId || volume.subjectId;
  // Read on the first render only; later changes of the volume or the login don't touch the
  // choice.
  const [gradeId, setGradeId] = useState(fixedGrade || firstGrade?.id || '');
  const [subjectId, setSubjectId] = useState(fixedSubject || firstSubject?.id || '');
  const [typedName, setTypedName] = useState('');
  // Follows the chosen grade and subject, so it can change while the sheet is open. A typed name
  // stays.
  const proposedName = useQbtRedisCustomName({ makeType, subjectId, gradeId });
  const [qrType, setQrType] = useState(1);
  const { draft: settings, change, isChanged } = useDraft(() => ({ ...defaultQbrClassSet(), isPublish: 0 }));
  // Only the development row can set this to 0, and only then does the row for `templateType`
  // appear.
  const [isCardTemplate, setIsCardTemplate] = useState(1);
  const [templateType, setTemplateType] = useState(1);
  const [picked, setPicked] = useState(volume.classIds);
  const { classes, ownIds } = usePublishClasses(picked);
  // The screening remembers classes that the teacher may have lost since: none gets the paper unseen.
  const ctchClassIds = picked.filter((id) => classes.some((offered) => offered.id === id));
  const card = useAddClassStudentsCardReels();

  const isCard = makeType === MakeType.card;
  const offersCurrent = !!tempCardSuperId || props.isExtendTemplate === 0;
  const name = typedName || proposedName;
  // `isPublish` is taken out because it is sent for each class separately, and the layout page
  // doesn't get it at all.
  const { isPublish, ...terms } = settings;
  const shared = { gradeId, subjectId, ctchClassIds };

  // Answers with the new list because `picked` itself changes only with the next render, and the
  // sheet with more classes needs the result at once.
  function toggle(id: string) {
    const next = toggled(picked, id);
    setPicked(next);
    return next;
  }

  // Later spreads win: what was chosen here replaces any field of the same name from the
  // screening.
  const goToLayout = () =>
    navigate('PaperPageLayout', {
      ...screeningOptions(volume),
      ...shared,
      ...terms,
      makeType,
      qbtRedisKeyType,
      pushErrorCount,
      customName: name,
      qrType,
      toStudent: true,
      isAddScore,
    });

  // When the current work is on offer, only the teacher's own classes follow the setting. With
  // `isPublish` 0, own class 35班 is sent with 0 and 33班, from the rest of the school, with 1.
  // Otherwise no class sets are sent. The sheet stays open until the reply is there, whose id the
  // success page needs.
  const publishCard = () =>
    card.mutate(
      {
        ...shared,
        qbrTitleDomains: props.qbrTitleDomains,
        questionRegroupDomain: {
          ...terms,
          name,
          qrType,
          isAddScore,
          superId: tempCardSuperId,
          ...(isDev && { isCardTemplate, templateType }),
        },
        qbrClassSets: offersCurrent
          ? ctchClassIds.map((classId) => ({ classId, isPublish: ownIds.includes(classId) ? isPublish : 1 }))
          : undefined,
      },
      { moves: (reply) => hideThen(() => navigate('PublishSuccess', { id: reply?.teacherQbrId, name })) },
    );

  // Refused times end it before anything is hidden or sent, so the teacher can correct them in the
  // open sheet.
  function finish() {
    const refusal = timesRefusal(settings);
    if (refusal) return Toast.error(refusal);
    Keyboard.dismiss();
    if (isCard) publishCard();
    else hideThen(goToLayout);
  }

  // Counts the classes that have a chip, not all of `picked`: remembered ones that are no longer
  // offered don't enable the button. A pending post disables it, so a second tap can't publish the
  // card twice.
  const enabled = ctchClassIds.length > 0 && !card.isPending;
  return (
    <SheetFrame
      title="发布设置"
      hide={hide}
      confirm={{ title: isCard ? '发布' : '下一步', onPress: finish, enabled }}
      isSaving={card.isPending}
      isUnsaved={isChanged || typedName !== ''}
      style={{ height }}
    >
      <FormScroll contentContainerStyle={column.form} keyboardShouldPersistTaps="handled">
        {isCard && <SettingRow title={`总分:${props.totalScore ?? 0}`} />}
        {!fixedGrade && grades.length > 1 && (
          <ChipsRow title="年级" items={grades} id={gradeId} onChange={setGradeId} />
        )}
        {!fixedSubject && subjects.length > 1 && (
          <ChipsRow title="学科" items={subjects} id={subjectId} onChange={setSubjectId} />
        )}
        <DocumentNameRow value={typedName} onChangeText={setTypedName} proposed={proposedName} />
        <ChoiceRow title={isCard ? '配卡类型' : '作业类型'} choices={kinds} value={qrType} onChange={setQrType} />
        <ClassChoice classes={classes} chosen={ctchClassIds} toggle={toggle} sheetHeight={height} />
        <PublishSettingRows settings={settings} onChange={change} offersCurrent={offersCurrent} />
        {isDev && <ChoiceRow title="通用题卡" choices={yesOrNo} value={isCardTemplate} onChange={setIsCardTemplate} />}
        {isCardTemplate === 0 && (
          <ChoiceRow title="匹配模式" choices={matchings} value={templateType} onChange={setTemplateType} />
        )}
      </FormScroll>
    </SheetFrame>
  );
}
