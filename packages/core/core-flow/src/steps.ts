import type {Operation, TaskHandle} from './task';

/** The return type of a flow's generator function. It yields tasks and receives their results. */
export type FlowGenerator = Generator<Operation, unknown, never>;

type Step<Result> = Generator<Operation, Result, unknown>;

/** Runs a task and returns its typed result: `const config = yield* unpack(makeSharedAppConfig())`. */
export function* unpack<Result>(task: Operation<Result>): Step<Result> {
  return (yield task) as Result;
}

/** Starts a task in the background. */
export function* fork<Result>(task: Operation<Result>): Step<TaskHandle<Result>> {
  return yield* unpack<TaskHandle<Result>>({
    id: `fork-[${task.id}]`,
    run: (resolve, _reject, executor) => resolve(executor.fork(task)),
  });
}

/** Waits for a background task. If it has failed already, it is retried. */
export function* join<Result>(handle: TaskHandle<Result>): Step<Result> {
  return yield* unpack<Result>({
    id: `join-[${handle}]`,
    run: (resolve, reject, executor) => {
      executor.restart(handle);
      executor.join(handle).then(resolve, reject);
    },
  });
}
