/** How the server tells of a task that takes a while: by the number of a step, and by the chain of all messages. */
export const doneStep = 9;
export const failedStep = 99;
export const stepSeparator = '==>';
/** The refusal of a second task. */
export const taskRunningCode = 2060999;

/** In whole per cent. */
export const taskPercent = (step = 0) => (step > 0 && step <= doneStep ? Math.floor((step * 100) / doneStep) : 0);

export const lastMessage = (chain?: string | null) => (chain ?? '').split(stepSeparator).at(-1)!;
