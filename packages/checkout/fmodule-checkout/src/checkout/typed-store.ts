import * as z from '@lmco/core-schema';
import {createSecuredStorage} from '@lmco/core-storage';
import {noop} from '@lmco/core-utils';
import {ErrorMonitor} from '@lmco/smodule-monitoring';
import type {SavedInput} from './typed';
import {SavedInputSchema} from './typed';

const secrets = createSecuredStorage(ErrorMonitor);
const TYPED = {key: 'checkout-typed'};
let unwritten: {readonly data: SavedInput | null} | undefined;
let writing: Promise<void> | undefined;

const writeAll = async () => {
  for (let next = unwritten; next; next = unwritten) {
    unwritten = undefined;
    // The storage reports its errors itself. They must not disturb the customer who is typing.
    await secrets.setLocalItem({...TYPED, ...next}).catch(noop);
  }
  writing = undefined;
};

/**
 * Writes immediately, because a reload doesn't wait. The writes run one after another: otherwise an earlier
 * one could restore deleted input.
 */
export const writeInput = (data: SavedInput | null) => {
  unwritten = {data};
  writing ??= writeAll();
};

export const loadInput = async (): Promise<SavedInput | undefined> => {
  await writing;
  return z.safeParse(SavedInputSchema, await secrets.getLocalItem(TYPED).catch(noop)).data;
};
