import type {Result} from '@lmco/core-runtime';
import {parseJSON} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {StoreConditions, TermsErrorCode, TermsStore} from '../types';
import type {ParserConfig} from './parser';
import {Parser} from './parser';
import {lenientResponseSchema} from './schema';

export type ParsedTerms = {
  readonly store: TermsStore;
  readonly conditions: StoreConditions;
  readonly betterConditions: StoreConditions | undefined;
};

/** Reads the terms from a response. Every kind of error has a code. */
export const parseResponse = (
  answer: HttpAnswer,
  config: ParserConfig,
): Result<ParsedTerms, {readonly code: TermsErrorCode}> => {
  if (!answer.ok) return Parser.error('httpFail');
  const json = parseJSON(answer.success.body);
  if (!json.ok) return Parser.error('jsonFail');
  try {
    const {data} = z.parseAnswer(lenientResponseSchema, json.success);
    const find = (kind: string) => data.conditions.find(({nextDeliveryType}) => nextDeliveryType === kind);
    const [nearest, profit] = [find('NEAREST'), find('PROFIT')];
    if (!data.store || !nearest) return Parser.error('dataMissFail');
    const parser = new Parser(config, data);
    return Parser.success({
      store: parser.store,
      conditions: parser.getConditions(nearest),
      betterConditions: profit && parser.getConditions(profit),
    });
  } catch {
    return Parser.error('unknownFail');
  }
};
