/** The document of an XML text; whatever isn't one throws. */
export type ParseXml = (text: string) => unknown;
