import {createSafeParseJson as makeParser} from '@lmco/core-utils';
import type {ErrorReporter} from '@lmco/smodule-monitoring';
import {digestBody} from '../body-digest';
import {makeNoJsonError} from '../reports';

export type Reporter = Pick<ErrorReporter, 'captureException' | 'addBreadCrumb'>;

export const createCaptureJsonParseError =
  (reporter: Reporter) =>
  (_error: unknown, responseJSON: string): void => {
    reporter.addBreadCrumb({category: 'JSON parse error', data: {responseJSON: digestBody(responseJSON)}});
    reporter.captureException(makeNoJsonError());
  };

/** Parses JSON into camel case. Invalid JSON is reported and becomes an empty record. */
export const createSafeParseJson = (reporter: Reporter) =>
  makeParser({camelize: true, onError: createCaptureJsonParseError(reporter)});
