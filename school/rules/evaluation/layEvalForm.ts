/*
 * Makes the printable evaluation form of a class in two steps. `evalFormMaker` first checks the
 * kind and the groups, throwing a refusal at once, and returns a function that adds the PDF and
 * gives the form's record. The groups and section names are looked up during the check, not when
 * that function runs.
 */
import { evalFrequencies, evalHwTypes } from '@/domain/evaluation/tables';
import { dottedPdfOf } from '../../drawings/dotRaster';
import { scoreCard } from '../../drawings/scoreCard';
import { Refusal } from '../../plain/refusal';
import type { OrganClass } from '../../records/classes';
import type { FileStores } from '../laying/laidFiles';
import { groupsOf } from './evaluated';

/**
 * Both codes must occur in the domain's tables, or the form is refused.
 */
export interface FormKind {
  evalFrequency: number;
  evalHwType: number;
}

/** Checks what is asked for, and gives the step that makes the form: a page for each group. */
export function evalFormMaker({ db, files }: FileStores, organClass: OrganClass, kind: FormKind) {
  const frequency = evalFrequencies.find(({ code }) => code === kind.evalFrequency);
  const card = evalHwTypes.find(({ code }) => code === kind.evalHwType);
  if (!frequency || !card) throw new Refusal('请选择表单类型');
  // Teams are left out, and so are groups with nobody still seated in the class, so a class can be
  // refused although it has such entries.
  const groups = groupsOf(db, organClass.id);
  if (groups.length === 0) throw new Refusal('该班级还没有分组');

  const title = `${organClass.name}${frequency.name}${card.name}`;
  const sections = db.evalSections.of(organClass.organId).map(({ name }) => name);
  return (id: string, time: number) => {
    const name = `${title}.pdf`;
    // Here `name` is the group's and hides the file's name above.
    const sheets = groups.map(({ name, members }) =>
      scoreCard(
        title,
        name,
        members.map((member) => member.name),
        sections,
      ),
    );
    const path = files.addNamed(name, 'application/pdf', () => dottedPdfOf(sheets));
    return { id, name, classId: organClass.id, evalFrequency: frequency.code, path, time };
  };
}
