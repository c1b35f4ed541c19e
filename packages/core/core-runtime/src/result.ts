/** The outcome of an operation that can fail, as a value instead of an exception. */
export type Success<T> = {readonly ok: true; readonly success: T};
export type Failure<E> = {readonly ok: false; readonly error: E};
export type Result<T, E = unknown> = Success<T> | Failure<E>;

export const makeSucRes = <T>(success: T): Success<T> => ({ok: true, success});

export const makeErrRes = <E>(error: E): Failure<E> => ({ok: false, error});

export const unwrapResult = <T, E, A, B>(
  result: Result<T, E>,
  read: {ok: (success: T) => A; err: (error: E) => B},
): A | B => (result.ok ? read.ok(result.success) : read.err(result.error));

export const mapResult = <T, E, U>(result: Result<T, E>, fn: (success: T) => U): Result<U, E> =>
  result.ok ? makeSucRes(fn(result.success)) : result;

export const flatMapResult = <T, E, U, F>(
  result: Result<T, E>,
  fn: (success: T) => Result<U, F>,
): Result<U, E | F> => (result.ok ? fn(result.success) : result);

export const parseJSON = (text: string): Result<unknown, Error> => {
  try {
    return makeSucRes(JSON.parse(text) as unknown);
  } catch (error) {
    return makeErrRes(error instanceof Error ? error : new Error(String(error)));
  }
};

export const stringifyJSON = (value: unknown): string => JSON.stringify(value);
