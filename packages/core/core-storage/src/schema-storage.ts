import type {Result} from '@lmco/core-runtime';
import {makeErrRes, makeSucRes} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {deviceStore} from './device-store';
import type {KeyValueStore} from './device-store.types';

export type SchemaStorage<T> = {
  /** Returns the stored value, or null if there is none or it is invalid. Never rejects. */
  readonly load: () => Promise<T | null>;
  /** Like `load`, but the result shows whether the storage couldn't be read or is empty. */
  readonly read?: () => Promise<Result<T | null>>;
  /** Stores a valid value. An empty value removes the entry. Resolves with whether it worked. */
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
