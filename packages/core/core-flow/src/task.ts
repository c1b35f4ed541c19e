/** A step of a start, or of any longer work. `run` calls `resolve` or `reject` once, or throws. */
export type Task<Result = unknown> = {
  readonly id: string;
  readonly run: (resolve: (result: Result) => void, reject: (error?: unknown) => void) => unknown;
};

/** What a flow can run: any task, also one that needs its executor or resolves with nothing. */
export type Operation<Result = unknown> = {
  readonly id: string;
  readonly run: (
    resolve: (() => void) & ((result: Result) => void),
    reject: (error?: unknown) => void,
    executor: TaskExecutor,
  ) => unknown;
};

declare const resultOf: unique symbol;

/** Names a started task, for the log too: its id, with a number when that was started before. */
export type TaskHandle<Result = unknown> = string & {readonly [resultOf]?: Result};

/** Whoever runs tasks: it starts them, and knows how each of them ended. */
export interface TaskExecutor {
  fork<Result>(task: Operation<Result>): TaskHandle<Result>;
  join<Result>(handle: TaskHandle<Result>): Promise<Result>;
  restart(handle: TaskHandle): void;
}

/** A task that has its result at once. */
export const always = <Result>(id: string, result: Result): Task<Result> => ({
  id,
  run: resolve => resolve(result),
});

/** A task that ends with what a function gives, at once or later. */
export const async = <Result>(id: string, work: () => Result | PromiseLike<Result>): Task<Result> => ({
  id,
  run: (resolve, reject) => {
    Promise.resolve(work()).then(resolve, reject);
  },
});

/** For developers who want to see a step fail: it does so as often as it is told, and then goes through. */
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
