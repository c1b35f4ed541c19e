import {stringifyJSON} from '@lmco/core-runtime';
import {decamelizeKeys} from '@lmco/core-utils';
import type {RequestContent} from './types';

/** Returns the body of a request as text. */
export const textOf = ({data, body}: RequestContent): string | undefined =>
  data === undefined ? body : stringifyJSON(decamelizeKeys(data));
