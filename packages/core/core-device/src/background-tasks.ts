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

/** Requests time from iOS to finish work after the customer has left the app. Other systems don't need it. */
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
  /** Receives the id that ends the task, or null if the system needs no task. */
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
