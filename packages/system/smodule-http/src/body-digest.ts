import {parseJSON} from '@lmco/core-runtime';

/** Maximum length of the digest, in characters. */
const MAX_DIGEST_LENGTH = 1000;

type Digest = {
  /** Length of the body, in characters. */
  readonly length: number;
  /** The error types that the server returned. */
  readonly types?: readonly string[];
  readonly codes?: readonly (string | number)[];
  /** Field names without their values. Missing if the body isn't JSON. */
  readonly fields?: readonly string[];
};

/** Longer texts and texts with digits are left out: they may be a phone number, an address or a token. */
const isWord = (value: unknown): value is string =>
  typeof value === 'string' && /^[a-z][a-z_.-]{1,39}$/i.test(value);
/** Numbers of four digits are left out: they may be a code from an SMS. */
const isCode = (value: unknown): value is string | number =>
  isWord(value) || (typeof value === 'number' && Math.abs(value) < 1000);

/**
 * Describes a body for error reports: enough to find the fault, without any data of the customer. Report this
 * instead of the body.
 */
export const digestBody = (body: string): Digest => {
  const json = parseJSON(body);
  if (!json.ok) return {length: body.length};
  const types = new Set<string>();
  const codes = new Set<string | number>();
  const fields = new Set<string>();
  let remainingLength = MAX_DIGEST_LENGTH - 100;
  const note = <T extends string | number>(known: Set<T>, value: T): void => {
    if (known.has(value)) return;
    remainingLength -= String(value).length + 3;
    if (remainingLength > 0) known.add(value);
  };
  const walk = (value: unknown): void => {
    if (typeof value !== 'object' || value === null || remainingLength <= 0) return;
    if (Array.isArray(value)) {
      for (const item of value) walk(item);
      return;
    }
    for (const [name, field] of Object.entries(value)) {
      if (name === 'type' && isWord(field)) note(types, field);
      else if (name === 'code' && isCode(field)) note(codes, field);
      else if (isWord(name)) note(fields, name);
      walk(field);
    }
  };
  walk(json.success);
  return {length: body.length, types: [...types], codes: [...codes], fields: [...fields]};
};
