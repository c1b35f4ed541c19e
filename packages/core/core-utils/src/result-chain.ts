import type {Result} from '@lmco/core-runtime';

/** Chains steps on a result. If a step fails, the later steps are skipped and the error is passed on. */
export class ResultChain<T, E> {
  constructor(private readonly result: Result<T, E>) {}

  static of<T, E = never>(result: Result<T, E>): ResultChain<T, E> {
    return new ResultChain(result);
  }

  map<U>(fn: (success: T) => U): ResultChain<U, E> {
    const {result} = this;
    return new ResultChain<U, E>(result.ok ? {ok: true, success: fn(result.success)} : result);
  }

  flatMap<U, F>(fn: (success: T) => Result<U, F>): ResultChain<U, E | F> {
    const {result} = this;
    return new ResultChain<U, E | F>(result.ok ? fn(result.success) : result);
  }

  unwrap<A, B>(read: {readonly ok: (success: T) => A; readonly err: (error: E) => B}): A | B {
    const {result} = this;
    return result.ok ? read.ok(result.success) : read.err(result.error);
  }

  getResult(): Result<T, E> {
    return this.result;
  }
}
