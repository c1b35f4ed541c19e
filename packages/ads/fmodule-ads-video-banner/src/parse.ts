import {VASTParser} from '@dailymotion/vast-client';
import type {VastResponse} from './state';
import {parseXml} from './xml';

/** The platform's `atob` gives bytes: read as they are, Cyrillic letters would break. */
const decodeText = (base64: string): string => {
  const escaped = Array.from(atob(base64), byte => `%${byte.charCodeAt(0).toString(16).padStart(2, '0')}`);
  return decodeURIComponent(escaped.join(''));
};

/** Reads a document from its data URL. Nothing is asked of other hosts for it. */
export const parseVast = async (vastURL: string): Promise<VastResponse> => {
  const [, encoded = ''] = vastURL.split(',');
  const document = parseXml(decodeText(decodeURIComponent(encoded)));
  return (await new VASTParser().parseVAST(document as never)) as VastResponse;
};
