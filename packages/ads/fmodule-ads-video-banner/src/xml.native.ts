import {DOMParser, onErrorStopParsing} from '@xmldom/xmldom';
import type {ParseXml} from './xml.types';

export const parseXml: ParseXml = text =>
  new DOMParser({onError: onErrorStopParsing}).parseFromString(text, 'text/xml');
