import type {AnswerType} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';

export type CaptureOptions = {
  /** Identifies the kind of error, so that reports of one kind are grouped. */
  readonly identifiers?: readonly string[];
  readonly tags?: Readonly<Record<string, string | number | undefined>>;
  /** A readable name of the error. */
  readonly errorName?: string;
};

/** Something that happened shortly before an error. */
export type BreadCrumb = {readonly category: string; readonly data: Readonly<Record<string, unknown>>};

export const effects = e.effects(
  {
    captureException: e.payload<{readonly error: unknown; readonly options?: CaptureOptions}>(),
    captureMessage: e.payload<{readonly message: string}>(),
    addBreadCrumb: e.payload<BreadCrumb>(),
    startTransaction: e.payload<{
      readonly name: string;
      readonly resultMsg: AnswerType<{readonly name: string}>;
    }>(),
    finishCustomTransaction: e.payload<{readonly transactionName: string}>(),
  },
  'smodule-monitoring',
);

export const makeCaptureExceptionEffect = effects.captureException;
export const makeCaptureMessageEffect = effects.captureMessage;
export const makeAddBreadCrumbEffect = effects.addBreadCrumb;
export const makeFinishCustomTransactionEffect = effects.finishCustomTransaction;

/** Starts a transaction and always returns its name, because the startup waits for that. */
export const makeStartTransactionEffect = effects.startTransaction;
