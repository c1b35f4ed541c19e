import {stringifyJSON} from '@lmco/core-runtime';
import {decamelizeKeys} from '@lmco/core-utils';
import type {RequestContent} from './types';

/** The text that goes out. */
export const textOf = ({data, body}: RequestContent): string | undefined =>
  data === undefined ? body : stringifyJSON(decamelizeKeys(data));
