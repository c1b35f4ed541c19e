import {VASTParser} from '@dailymotion/vast-client';
import type {VastResponse} from './state';
import {parseXml} from './xml';

/** `atob` returns bytes. Used as characters, they would break Cyrillic letters. */
const decodeText = (base64: string): string => {
  const escaped = Array.from(atob(base64), byte => `%${byte.charCodeAt(0).toString(16).padStart(2, '0')}`);
  return decodeURIComponent(escaped.join(''));
};

/** Parses a VAST document from its data URL. No requests are sent for it. */
export const parseVast = async (vastURL: string): Promise<VastResponse> => {
  const [, encoded = ''] = vastURL.split(',');
  const document = parseXml(decodeText(decodeURIComponent(encoded)));
  return (await new VASTParser().parseVAST(document as never)) as VastResponse;
};
