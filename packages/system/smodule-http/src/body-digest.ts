import {parseJSON} from '@lmco/core-runtime';

/** Characters of the whole digest. */
const LIMIT = 1000;

type Digest = {
  /** Of the body, in characters. */
  readonly length: number;
  /** What the service calls the failure. */
  readonly types?: readonly string[];
  readonly codes?: readonly (string | number)[];
  /** Names of fields, without what stands in them; missing when the body is no JSON. */
  readonly fields?: readonly string[];
};

/** Anything longer, or with a number in it, may be somebody's phone, address or token. */
const isWord = (value: unknown): value is string =>
  typeof value === 'string' && /^[a-z][a-z_.-]{1,39}$/i.test(value);
/** Four digits may be a code from a message. */
const isCode = (value: unknown): value is string | number =>
  isWord(value) || (typeof value === 'number' && Math.abs(value) < 1000);

/**
 * What reports tell of a body: enough to find the fault, nothing of the customer. Whoever reports takes this in place
 * of the text.
 */
export const digestBody = (body: string): Digest => {
  const json = parseJSON(body);
  if (!json.ok) return {length: body.length};
  const types = new Set<string>();
  const codes = new Set<string | number>();
  const fields = new Set<string>();
  let room = LIMIT - 100;
  const note = <T extends string | number>(known: Set<T>, value: T): void => {
    if (known.has(value)) return;
    room -= String(value).length + 3;
    if (room > 0) known.add(value);
  };
  const walk = (value: unknown): void => {
    if (typeof value !== 'object' || value === null || room <= 0) return;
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
