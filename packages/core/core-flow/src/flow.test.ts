import {delay} from '@lmco/core-utils';
import {describe, expect, expectTypeOf, it, vi} from 'vitest';
import type {FlowHooks, Task} from '..';
import {always, async, BaseFlow, crash, fork, join, RememberFlow, unpack} from '..';

const setUp = () => {
  const log: string[] = [];
  const hooks: FlowHooks = {
    beforeExecute: id => log.push(`${id} …`),
    onStepComplete: (id, result) => log.push(`${id} = ${result}`),
    onStepFailure: (id, error) => log.push(`${id} ! ${error}`),
  };
  return {log, hooks};
};

/** A task that ends when `end` is called. */
const makeOpenTask = (id: string) => {
  let end = (_value: string) => {};
  const task: Task<string> = {
    id,
    run: resolve => {
      end = resolve;
    },
  };
  return {task, end: (value: string) => end(value)};
};

describe('a flow', () => {
  it('passes each result back to its generator and resolves with the last one', async () => {
    const {log, hooks} = setUp();
    const flow = new BaseFlow(function* (start: number) {
      const one = yield* unpack(always('one', start + 1));
      expectTypeOf(one).toEqualTypeOf<number>();
      yield async('two', async () => `${one}!`);
      return 'not this';
    }, hooks);
    expect(await flow.run(1)).toBe('2!');
    expect(await flow.run(2)).toBe('3!');
    expect(log.slice(0, 4)).toEqual(['one …', 'one = 2', 'two …', 'two = 2!']);
  });

  it('resolves with `undefined` if there are no tasks', async () => {
    const flow = new BaseFlow(function* () {}, setUp().hooks);
    expect(await flow.run()).toBeUndefined();
  });

  it('waits for its background tasks before it ends', async () => {
    const {hooks} = setUp();
    const background = makeOpenTask('background');
    let isOver = false;
    const run = new BaseFlow(function* () {
      yield* fork(background.task);
      yield always('main', 1);
    }, hooks).run();
    run.then(() => {
      isOver = true;
    });
    await delay(0);
    expect(isOver).toBe(false);
    background.end('x');
    expect(await run).toBe(1);
  });

  it('runs a forked and joined task once, and calls the hooks for all three steps', async () => {
    const {log, hooks} = setUp();
    const work = vi.fn(() => 'a');
    const flow = new BaseFlow(function* () {
      const handle = yield* fork(async('load', work));
      const result = yield* join(handle);
      expectTypeOf(result).toEqualTypeOf<string>();
    }, hooks);
    expect(await flow.run()).toBe('a');
    expect(work).toHaveBeenCalledTimes(1);
    expect(log.filter(line => line.endsWith('…'))).toEqual(['fork-[load] …', 'load …', 'join-[load] …']);
  });

  it('retries a failed background task when it is joined', async () => {
    const {log, hooks} = setUp();
    const flow = new BaseFlow(function* () {
      const handle = yield* fork(crash('shaky', 1));
      yield always('meanwhile', 0);
      yield* join(handle);
    }, hooks);
    await flow.run();
    expect(log.filter(line => line.startsWith('shaky'))).toEqual([
      'shaky …',
      'shaky ! Defined errror by developer',
      'shaky …',
      'shaky = undefined',
    ]);
  });

  it('rejects with the original error of its task, thrown or rejected', async () => {
    const error = new Error('lost');
    const thrown: Task = {
      id: 'thrown',
      run: () => {
        throw error;
      },
    };
    for (const task of [thrown, async('rejected', () => Promise.reject(error))]) {
      const flow = new BaseFlow(function* () {
        yield task;
      }, setUp().hooks);
      await expect(flow.run()).rejects.toBe(error);
    }
  });
});

describe('a flow that remembers', () => {
  it('continues with the failed task, and runs nothing after it has completed', async () => {
    const {log, hooks} = setUp();
    const flow = new RememberFlow(function* (start: string) {
      const a = yield* unpack(always('a', start));
      yield crash('b', 2);
      yield always('c', `${a}c`);
    }, hooks);
    const runs = [];
    for (const input of ['1', '2', '3', '4'])
      runs.push(await flow.run(input).catch(error => `failed: ${error}`));
    const failure = 'failed: Defined errror by developer';
    expect(runs).toEqual([failure, failure, '1c', '1c']);
    expect(log.filter(line => line.endsWith('…'))).toEqual(['a …', 'b …', 'b …', 'b …', 'c …']);
    expect(flow.status).toEqual({type: 'completed', result: '1c'});
  });

  it('rejects a second run while the first one continues', async () => {
    const step = makeOpenTask('step');
    const flow = new RememberFlow(function* () {
      yield step.task;
    }, setUp().hooks);
    const run = flow.run();
    await delay(0);
    expect(() => flow.run()).toThrow('You can not execute flow twice');
    step.end('done');
    expect(await run).toBe('done');
  });

  it('starts from the beginning after its generator has thrown', async () => {
    const {log, hooks} = setUp();
    let isBroken = true;
    const flow = new RememberFlow(function* () {
      yield always('a', 1);
      if (isBroken) throw new Error('broken');
      yield always('b', 2);
    }, hooks);
    await expect(flow.run()).rejects.toThrow('broken');
    isBroken = false;
    expect(await flow.run()).toBe(2);
    expect(log.filter(line => line.endsWith('…'))).toEqual(['a …', 'a …', 'b …']);
  });
});
