import { randomUUID } from 'node:crypto';
import type { StepType } from '@/domain/laying/tasks';
import { doneStep, failedStep, stepSeparator, taskRunningCode } from '@/domain/longTask';
import { Refusal } from '../plain/refusal';

/** What a finished task tells of its files; addresses are whole. */
interface Made {
  mask?: { qbId?: string; isQbOrQbr?: number; destPdf: string; destPdfFileName: string };
  qbJson?: { zipUrl: string };
}

interface LayingTask {
  key: string;
  ownerId: string;
  stepType: StepType;
  step: number;
  /** All messages so far. */
  text: string;
  made?: Made;
}

/** An order of the control door. Each takes the place of the one before, but the pace stays. */
export interface Pace {
  stepMs?: number;
  holdAt?: number;
  /** Tasks end with this message. */
  fail?: string;
}

const messages: Record<number, string> = { 1: '正在生成页面', 3: '正在铺码', 7: '正在生成文件', [doneStep]: '已完成' };
const isRunning = ({ step }: LayingTask) => step < doneStep;

/** The tasks that lay the dot pattern or copy laid pages; a user runs one at a time. */
export class LayingTasks {
  private readonly tasks = new Map<string, LayingTask>();
  /** Of the tasks that wait for their next step. */
  private readonly waiting = new Map<
    LayingTask,
    { make: () => Promise<Made>; timer?: ReturnType<typeof setTimeout> }
  >();
  private pace: Pace = {};

  /** Hears of each start and end. */
  changed: (ownerId: string) => void = () => {};

  reset() {
    for (const { timer } of this.waiting.values()) clearTimeout(timer);
    this.waiting.clear();
    this.tasks.clear();
    this.pace = {};
  }

  setPace(pace: Pace) {
    this.pace = { stepMs: this.pace.stepMs, ...pace };
    for (const [task, { make }] of this.waiting) this.wait(task, make);
  }

  runningOf = (ownerId: string) => [...this.tasks.values()].find((task) => task.ownerId === ownerId && isRunning(task));

  find = (key: string) => this.tasks.get(key);

  /** `make` is the last step: it stores the files, or throws a `Refusal` with which the task fails. Gives the reply. */
  start(ownerId: string, stepType: StepType, make: () => Promise<Made>) {
    if (this.runningOf(ownerId)) throw new Refusal('已有铺码任务正在进行', taskRunningCode);
    const task = { key: randomUUID(), ownerId, stepType, step: 0, text: '开始' };
    this.tasks.set(task.key, task);
    this.wait(task, make);
    this.changed(ownerId);
    return { maskProgressKey: task.key };
  }

  private wait(task: LayingTask, make: () => Promise<Made>) {
    const { stepMs = 1000, holdAt, fail } = this.pace;
    clearTimeout(this.waiting.get(task)?.timer);
    const isHeld = task.step === holdAt && !fail;
    const timer = isHeld ? undefined : setTimeout(() => void this.advance(task, make), stepMs);
    this.waiting.set(task, { make, timer });
  }

  private async advance(task: LayingTask, make: () => Promise<Made>) {
    this.waiting.delete(task);
    if (this.pace.fail) return this.reach(task, failedStep, this.pace.fail);
    if (task.step < doneStep - 1) {
      this.reach(task, task.step + 1);
      return this.wait(task, make);
    }
    try {
      task.made = await make();
      this.reach(task, doneStep);
    } catch (failure) {
      if (!(failure instanceof Refusal)) console.error('Laying', failure);
      this.reach(task, failedStep, failure instanceof Refusal ? failure.message : '铺码失败，请重试');
    }
  }

  private reach(task: LayingTask, step: number, message = messages[step]) {
    task.step = step;
    if (message) task.text += stepSeparator + message;
    if (!isRunning(task) && this.tasks.has(task.key)) this.changed(task.ownerId);
  }
}
