import {regEffect, stringifyJSON} from '@lmco/core-runtime';
import {deviceStore} from '@lmco/core-storage';
import {STORED_KEY} from './ids';
import type {Stored} from './stored';
import {mergeStored, parseStored, storeEffects} from './stored';

const read = () => deviceStore.getItem(STORED_KEY).catch(() => null);

/** The changes that this browser tab has read or written last. */
let knownChanges: Stored['changes'] = [];
let lastWrite = Promise.resolve();
/**
 * Runs one write after the other. If the storage is full, changes are lost only if the app is closed before
 * they are sent.
 */
const runExclusively = (work: () => Promise<void>): void => {
  lastWrite = lastWrite.then(work).catch(() => {});
};

regEffect(storeEffects.getItem, async ({data: {resultMsgType}}, dispatch) => {
  const item = await read();
  knownChanges = parseStored(item).changes;
  dispatch({type: resultMsgType, data: {item, key: STORED_KEY}});
});

regEffect(storeEffects.setItem, ({data: {item}}) =>
  runExclusively(async () => {
    const own = parseStored(item);
    const joined = mergeStored(parseStored(await read()), knownChanges, own);
    knownChanges = own.changes;
    await deviceStore.setItem(STORED_KEY, stringifyJSON(joined));
  }),
);

regEffect(storeEffects.deleteItem, () => runExclusively(() => deviceStore.removeItem(STORED_KEY)));
