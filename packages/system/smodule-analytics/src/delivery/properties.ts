import {decamelizeKeys, isNil, pickBy} from '@lmco/core-utils';

type Properties = Readonly<Record<string, unknown>>;

/**
 * Converts an identifier with several fields to one text, because reports identify a place by a single text.
 */
const flattenIdentifier = (identifier: unknown): unknown => {
  if (typeof identifier !== 'object' || identifier === null) return identifier;
  const fields = Object.entries(identifier).filter(([, value]) => !isNil(value));
  if (fields.length < 2) return fields[0]?.[1];
  return Array.isArray(identifier)
    ? JSON.stringify(identifier)
    : `{${fields.map(([name, value]) => `${name}:${value}`).join(', ')}}`;
};

/** Converts event data to the format for sending: keys in snake case, and no empty values. */
export const toProperties = (eventData: Properties = {}): Properties => {
  const data = decamelizeKeys(eventData) as Record<string, unknown>;
  if ('source_identifier' in data) data.source_identifier = flattenIdentifier(data.source_identifier);
  return pickBy(data, value => !isNil(value));
};

const MAX_EVENT_BYTES = 16 * 1024;

/** Returns the size in bytes. A Cyrillic letter takes two of them. */
const getByteLength = (text: string): number => {
  let size = text.length;
  for (let i = 0; i < text.length; i++) {
    const code = text.charCodeAt(i);
    if (code > 0x7f) size += code > 0x7ff ? 2 : 1;
  }
  return size;
};

export const isOversize = (eventName: string, properties: Properties): boolean => {
  const text = eventName + JSON.stringify(properties);
  return text.length > MAX_EVENT_BYTES / 3 && getByteLength(text) > MAX_EVENT_BYTES;
};
