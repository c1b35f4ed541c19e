import type {AnswerType} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import {uuidv4} from '@lmco/core-utils';
import {IS_IOS} from './constants';
import {findNativeModule} from './native-modules';
import {moduleNames} from './native-packages.types';

type BackgroundTasks = {
  readonly startTask: (id: string) => void;
  readonly endTask: (id: string) => void;
};

/** Asks iOS for time to finish work after the customer has left the app. Other systems let it run on. */
export const makeCompletionTasks = (isNeeded: boolean, native: BackgroundTasks | undefined) => ({
  startCompletionTask: (customTaskId?: string): string | null => {
    if (!isNeeded) return null;
    const taskId = customTaskId ?? uuidv4();
    native?.startTask(taskId);
    return taskId;
  },
  endCompletionTask: (taskId: string | null): void => {
    if (isNeeded && taskId !== null) native?.endTask(taskId);
  },
});

export const BGTaskModule = findNativeModule<BackgroundTasks>(moduleNames.backgroundTasks);

export const {startCompletionTask, endCompletionTask} = makeCompletionTasks(IS_IOS, BGTaskModule);

export type StartBackgroundTask = {
  readonly customTaskId?: string;
  /** Receives the id to end the task with: null where the system needs no task. */
  readonly resultMsg?: AnswerType<{readonly taskId: string | null}>;
};

export const backgroundTaskEffects = e.effects(
  {
    START_BACKGROUND_TASK: e.payload<StartBackgroundTask>(),
    END_BACKGROUND_TASK: e.payload<{readonly taskId: string | null}>(),
  },
  '@effects-background-task',
);

export const makeStartBackgroundTaskEffect = (data: StartBackgroundTask = {}) =>
  backgroundTaskEffects.START_BACKGROUND_TASK(data);

export const makeEndBackgroundTaskEffect = (taskId: string | null) =>
  backgroundTaskEffects.END_BACKGROUND_TASK({taskId});
