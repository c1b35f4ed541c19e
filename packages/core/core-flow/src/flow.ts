import {OperationsExecutor} from './executor';
import type {FlowHooks} from './hooks';
import {createFlowHook} from './hooks';
import type {FlowGenerator} from './steps';
import type {Operation, TaskHandle} from './task';

export type BuildGenerator<Input> = (input: Input) => FlowGenerator;

/** Runs the tasks that a generator yields, one after another. Resolves with the result of the last one. */
export abstract class Flow<Input = void, Result = unknown> {
  constructor(
    protected readonly buildGenerator: BuildGenerator<Input>,
    protected readonly hooks: FlowHooks,
  ) {}

  protected abstract createOperationExecutor(hooks: FlowHooks): OperationsExecutor;
  protected abstract getNext(generator: FlowGenerator, value: unknown): Operation | undefined;
  protected abstract onStart(): void;
  protected abstract onOperationComplete(
    task: Operation,
    handle: TaskHandle,
    executor: OperationsExecutor,
  ): void;
  protected abstract onOperationFailed(
    task: Operation,
    handle: TaskHandle,
    executor: OperationsExecutor,
  ): void;
  protected abstract onEnd(result: Result): void;
  protected abstract onFailure(error: unknown): void;
  protected abstract getReturn(value: Result): Result;

  protected getGenerator(input: Input): FlowGenerator {
    return this.buildGenerator(input);
  }

  /** If `onStart` throws, the error is thrown synchronously, not as a rejected promise. */
  run(input: Input): Promise<Result> {
    this.onStart();
    return this.runAll(input);
  }

  private async runAll(input: Input): Promise<Result> {
    try {
      const generator = this.getGenerator(input);
      const executor = this.createOperationExecutor(this.hooks);
      await executor.waitUntilEnd();
      const result = this.getReturn((await this.runTasks(generator, executor, input)) as Result);
      this.onEnd(result);
      return this.getReturn(result);
    } catch (error) {
      this.onFailure(error);
      throw error;
    }
  }

  private async runTasks(
    generator: FlowGenerator,
    executor: OperationsExecutor,
    input: Input,
  ): Promise<unknown> {
    let result: unknown;
    let task = this.getNext(generator, input);
    while (task) {
      const running = task;
      const handle = executor.fork(running);
      try {
        result = await executor.join(handle);
        this.onOperationComplete(running, handle, executor);
        task = this.getNext(generator, result);
      } catch (error) {
        this.onOperationFailed(running, handle, executor);
        throw error;
      }
    }
    // Wait for background tasks that were never joined.
    await executor.waitUntilEnd();
    return result;
  }
}

const getNextOperation = (generator: FlowGenerator, value: unknown): Operation | undefined => {
  const step = generator.next(value as never);
  return step.done ? undefined : step.value;
};

/** A flow that starts from the beginning on every run. */
export class BaseFlow<Input = void, Result = unknown> extends Flow<Input, Result> {
  protected createOperationExecutor(hooks: FlowHooks): OperationsExecutor {
    return new OperationsExecutor(hooks);
  }
  protected getNext(generator: FlowGenerator, value: unknown): Operation | undefined {
    return getNextOperation(generator, value);
  }
  protected onStart(): void {}
  protected onOperationComplete(): void {}
  protected onOperationFailed(): void {}
  protected onEnd(): void {}
  protected onFailure(): void {}
  protected getReturn(value: Result): Result {
    return value;
  }
}

export const createFlow = <Input = void, Result = unknown>(
  buildGenerator: BuildGenerator<Input>,
  hooks: FlowHooks = createFlowHook(),
): BaseFlow<Input, Result> => new BaseFlow(buildGenerator, hooks);

export class RememberFlowInstanceError extends Error {
  override readonly name = 'RememberFlowInstanceError';
  constructor() {
    super('You can not execute flow twice');
  }
}

export type RememberFlowStatus<Result> =
  | {readonly type: 'notStarted'}
  | {readonly type: 'inProgress'}
  | {readonly type: 'completed'; readonly result: Result};

/** A flow that completes only once. After a failure, the next run continues with the failed task. */
export class RememberFlow<Input = void, Result = unknown> extends Flow<Input, Result> {
  private current: RememberFlowStatus<Result> = {type: 'notStarted'};
  private failedTask: Operation | undefined;
  private executor: OperationsExecutor | undefined;
  private generator: FlowGenerator | undefined;

  get status(): RememberFlowStatus<Result> {
    return this.current;
  }

  protected override getGenerator(input: Input): FlowGenerator {
    this.generator ??= this.buildGenerator(input);
    return this.generator;
  }

  protected createOperationExecutor(hooks: FlowHooks): OperationsExecutor {
    if (this.executor === undefined) this.executor = new OperationsExecutor(hooks);
    else if (this.current.type !== 'completed') this.executor.restartFailed();
    return this.executor;
  }

  protected getNext(generator: FlowGenerator, value: unknown): Operation | undefined {
    if (this.failedTask !== undefined) return this.failedTask;
    try {
      return getNextOperation(generator, value);
    } catch (error) {
      // A generator that has thrown can't be resumed, so the next run starts a new one.
      this.generator = undefined;
      this.executor = undefined;
      throw error;
    }
  }

  protected onStart(): void {
    if (this.current.type === 'inProgress') throw new RememberFlowInstanceError();
    if (this.current.type === 'notStarted') this.current = {type: 'inProgress'};
  }

  protected onOperationComplete(): void {
    this.failedTask = undefined;
  }

  protected onOperationFailed(task: Operation, handle: TaskHandle, executor: OperationsExecutor): void {
    executor.detach(handle);
    if (this.generator !== undefined) this.failedTask = task;
  }

  protected onEnd(result: Result): void {
    this.current = {type: 'completed', result};
  }

  protected onFailure(): void {
    this.current = {type: 'notStarted'};
  }

  protected getReturn(value: Result): Result {
    return this.current.type === 'completed' ? this.current.result : value;
  }
}
