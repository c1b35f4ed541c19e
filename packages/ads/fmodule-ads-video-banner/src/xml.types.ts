/** Parses an XML text. Throws if it isn't XML. */
export type ParseXml = (text: string) => unknown;
