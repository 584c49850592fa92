import { doneStep, failedStep, lastMessage, taskPercent } from '@/domain/longTask';

/** A task of the server that lays the dot pattern or makes class copies. */
export interface MaskTaskName {
  maskProgressKey?: string;
  maskProgressStepType?: number;
}

export enum StepType {
  laying = 1,
  extension = 2,
  classExtension = 3,
}

/** What a laying has come to. */
export interface LaidWork {
  qbId: string;
  isQbOrQbr: number;
  destPdf?: string;
  destPdfFileName?: string;
}

/** A step text is the chain of all messages so far. */
export interface MaskProgressInfo {
  currentStep?: number;
  currentStepString?: string;
  extendCurrentStep?: number;
  extendCurrentStepString?: string;
  extendClassCurrentStep?: number;
  extendClassCurrentStepString?: string;
  mask?: LaidWork | null;
  qbJson?: { zipUrl?: string } | null;
}

export const maskprogressPath = '/qbms/bbbRest/maskprogress';
export const extendMaskprogressPath = '/qbms/bbbRest/extendMaskprogress';
export const extendClassMaskprogressPath = '/qbms/bbbRest/extendClassMaskprogress';

/** Where each kind of task tells how far it is, and in which fields. */
export const taskKinds = {
  [StepType.laying]: { path: maskprogressPath, step: 'currentStep', text: 'currentStepString' },
  [StepType.extension]: { path: extendMaskprogressPath, step: 'extendCurrentStep', text: 'extendCurrentStepString' },
  [StepType.classExtension]: {
    path: extendClassMaskprogressPath,
    step: 'extendClassCurrentStep',
    text: 'extendClassCurrentStepString',
  },
} as const;

export const taskKindOf = (stepType?: number) =>
  stepType !== undefined && Object.hasOwn(taskKinds, stepType) ? taskKinds[stepType as StepType] : undefined;

/** A progress record as its kind of task means it; `percent` is whole. */
export function progressOf(record: MaskProgressInfo | null | undefined, stepType?: number) {
  const kind = taskKindOf(stepType);
  const step = Number(kind && record?.[kind.step]) || 0;
  return {
    isDone: step === doneStep,
    isFailed: step === failedStep,
    percent: taskPercent(step),
    message: lastMessage(kind && record?.[kind.text]),
    stepMsg: lastMessage(record?.extendCurrentStepString),
    // The copies of a laid work name it, too.
    mask: (stepType === StepType.laying && record?.mask) || undefined,
    zipUrl: record?.qbJson?.zipUrl,
  };
}

export type TaskProgress = ReturnType<typeof progressOf>;

/** Asks for copies of a laid work: one for each student of the class, or `extendCopies` for no class yet. */
export interface ClassExtension {
  qbId: string;
  isQbOrQbr: number;
  classId: string;
  extendCopies?: number | null;
}
