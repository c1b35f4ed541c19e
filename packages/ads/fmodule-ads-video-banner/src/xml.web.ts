import type {ParseXml} from './xml.types';

/** For invalid XML, browsers return a document that describes the error. It isn't a VAST document either. */
export const parseXml: ParseXml = text => new DOMParser().parseFromString(text, 'text/xml');
