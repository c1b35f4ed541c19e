import type {Result} from '@lmco/core-runtime';
import {makeErrRes, makeSucRes, parseJSON} from '@lmco/core-runtime';
import {deviceStore} from './device-store';
import type {KeyValueStore} from './device-store.types';

export type ValueSchema<T> = {readonly parse: (value: unknown) => T};

export type SchemaStorage<T> = {
  /** The stored value, or null when there is none that fits. Never fails. */
  readonly load: () => Promise<T | null>;
  /** Tells a store that couldn't be read from one that holds nothing. */
  readonly read?: () => Promise<Result<T | null>>;
  /** Writes what fits; an empty value removes the entry. Tells whether it worked. */
  readonly save: (value: T | null) => Promise<boolean>;
};

export const createSchemaStorage = <T>({
  storageKey,
  schema,
  storageApi = deviceStore,
}: {
  readonly storageKey: string;
  readonly schema: ValueSchema<T>;
  readonly storageApi?: KeyValueStore;
}): SchemaStorage<T> => {
  const parse = (text: string | null): T | null => {
    const json = parseJSON(text ?? '');
    if (!json.ok) return null;
    try {
      return schema.parse(json.success);
    } catch {
      return null;
    }
  };
  const read = async (): Promise<Result<T | null>> => {
    try {
      return makeSucRes(parse(await storageApi.getItem(storageKey)));
    } catch (error) {
      return makeErrRes(error);
    }
  };
  return {
    read,
    load: async () => {
      const result = await read();
      return result.ok ? result.success : null;
    },
    save: async value => {
      try {
        if (value) await storageApi.setItem(storageKey, JSON.stringify(schema.parse(value)));
        else await storageApi.removeItem(storageKey);
        return true;
      } catch {
        return false;
      }
    },
  };
};
