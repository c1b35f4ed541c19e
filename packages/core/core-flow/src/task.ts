/** A step of the app's start or of other long work. `run` calls `resolve` or `reject` once, or throws. */
export type Task<Result = unknown> = {
  readonly id: string;
  readonly run: (resolve: (result: Result) => void, reject: (error?: unknown) => void) => unknown;
};

/** Anything that a flow can run: a task, or a step that needs the executor or resolves without a result. */
export type Operation<Result = unknown> = {
  readonly id: string;
  readonly run: (
    resolve: (() => void) & ((result: Result) => void),
    reject: (error?: unknown) => void,
    executor: TaskExecutor,
  ) => unknown;
};

declare const resultOf: unique symbol;

/** Identifies a started task, also in logs: the task's id, with a number if it was started before. */
export type TaskHandle<Result = unknown> = string & {readonly [resultOf]?: Result};

/** Starts tasks and stores their results. */
export interface TaskExecutor {
  fork<Result>(task: Operation<Result>): TaskHandle<Result>;
  join<Result>(handle: TaskHandle<Result>): Promise<Result>;
  restart(handle: TaskHandle): void;
}

/** Creates a task that resolves at once. */
export const always = <Result>(id: string, result: Result): Task<Result> => ({
  id,
  run: resolve => resolve(result),
});

/** Creates a task from a function that returns a value or a promise. */
export const async = <Result>(id: string, work: () => Result | PromiseLike<Result>): Task<Result> => ({
  id,
  run: (resolve, reject) => {
    Promise.resolve(work()).then(resolve, reject);
  },
});

/**
 * Creates a task that fails the given number of times and then succeeds, to test the handling of failures.
 */
export const crash = (id: string, times: number): Task<void> => {
  let failures = 0;
  return {
    id,
    run: (resolve, reject) => {
      if (failures >= times) {
        resolve();
        return;
      }
      failures++;
      reject('Defined errror by developer');
    },
  };
};
