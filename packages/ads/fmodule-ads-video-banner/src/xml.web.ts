import type {ParseXml} from './xml.types';

/** What isn't XML becomes a document about that, which is no description of a video either. */
export const parseXml: ParseXml = text => new DOMParser().parseFromString(text, 'text/xml');
