import * as z from '@lmco/core-schema';
import {createSecuredStorage} from '@lmco/core-storage';
import {noop} from '@lmco/core-utils';
import {ErrorMonitor} from '@lmco/smodule-monitoring';
import type {SavedInput} from './saved-input';
import {SavedInputSchema} from './saved-input';

const secureStorage = createSecuredStorage(ErrorMonitor);
const STORAGE_KEY = {key: 'checkout-typed'};
let pendingInput: {readonly data: SavedInput | null} | undefined;
let currentWrite: Promise<void> | undefined;

const writePending = async () => {
  for (let next = pendingInput; next; next = pendingInput) {
    pendingInput = undefined;
    // The storage reports its errors itself. They must not disturb the customer who is typing.
    await secureStorage.setLocalItem({...STORAGE_KEY, ...next}).catch(noop);
  }
  currentWrite = undefined;
};

/**
 * Writes immediately, because a reload doesn't wait. The writes run one after another: otherwise an earlier
 * one could restore deleted input.
 */
export const writeInput = (data: SavedInput | null) => {
  pendingInput = {data};
  currentWrite ??= writePending();
};

export const loadInput = async (): Promise<SavedInput | undefined> => {
  await currentWrite;
  return z.safeParse(SavedInputSchema, await secureStorage.getLocalItem(STORAGE_KEY).catch(noop)).data;
};
