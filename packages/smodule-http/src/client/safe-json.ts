import {createSafeParseJson as makeParser} from '@lmco/core-utils';
import type {ErrorReporter} from '@lmco/smodule-monitoring';
import {maskSecrets} from '@lmco/smodule-monitoring';

export type Reporter = Pick<ErrorReporter, 'captureException' | 'addBreadCrumb'>;

export const createCaptureJsonParseError =
  (reporter: Reporter) =>
  (error: unknown, responseJSON: string): void => {
    reporter.addBreadCrumb({category: 'JSON parse error', data: {responseJSON: maskSecrets(responseJSON)}});
    reporter.captureException(error);
  };

/** Decodes an answer into camel case. Whatever can't be read is reported and counts as an empty record. */
export const createSafeParseJson = (reporter: Reporter) =>
  makeParser({camelize: true, onError: createCaptureJsonParseError(reporter)});
