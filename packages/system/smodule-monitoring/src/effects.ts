import type {AnswerType} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';

export type CaptureOptions = {
  /** Names the kind of failure, so that reports of one kind go together. */
  readonly identifiers?: readonly string[];
  readonly tags?: Readonly<Record<string, string | number | undefined>>;
  /** A readable name of the failure. */
  readonly errorName?: string;
};

/** A record of what happened shortly before a failure. */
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

/** Starts a transaction and always answers with its name: the app's start waits for that. */
export const makeStartTransactionEffect = effects.startTransaction;
