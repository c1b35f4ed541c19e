import type {Result} from '@lmco/core-runtime';
import {makeErrRes, makeSucRes} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {deviceStore} from './device-store';
import type {KeyValueStore} from './device-store.types';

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
  readonly schema: z.Schema<T, boolean>;
  readonly storageApi?: KeyValueStore;
}): SchemaStorage<T> => {
  const read = async (): Promise<Result<T | null>> => {
    try {
      return makeSucRes(z.readJSON(schema, await storageApi.getItem(storageKey)) ?? null);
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
        if (value) await storageApi.setItem(storageKey, JSON.stringify(z.parse(schema, value)));
        else await storageApi.removeItem(storageKey);
        return true;
      } catch {
        return false;
      }
    },
  };
};
