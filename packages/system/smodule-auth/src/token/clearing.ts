import {runAfterLateFeatures} from '@lmco/core-runtime';
import {deviceStore} from '@lmco/core-storage';
import {noop} from '@lmco/core-utils';
import {listCustomerDataKeys} from '../customer-data';

/**
 * Set while data of a customer who has signed out may still be on the device, because the app can be closed
 * before all of it is deleted.
 */
const UNFINISHED_CLEARING_KEY = 'smodule-auth/LEFT_BEHIND';

const remove = (keys: readonly string[]) => Promise.allSettled(keys.map(key => deviceStore.removeItem(key)));

const clear = async (): Promise<void> => {
  const keys = listCustomerDataKeys();
  const removal = remove(keys);
  // The session may end with the first request of a startup. Data of features that load later is deleted
  // before they can read it.
  runAfterLateFeatures(() => {
    Promise.all([removal, remove(listCustomerDataKeys().slice(keys.length))])
      .then(() => deviceStore.removeItem(UNFINISHED_CLEARING_KEY))
      .catch(noop);
  });
  await removal;
};

/**
 * Deletes the customer's data from the device. Waits only until `UNFINISHED_CLEARING_KEY` is stored, because
 * `finishClearing` can do the rest.
 */
export const beginClearing = async (): Promise<void> => {
  await deviceStore.setItem(UNFINISHED_CLEARING_KEY, '1').catch(noop);
  void clear();
};

/**
 * Completes a deletion that was interrupted because the app or another browser tab was closed. Runs before
 * anything is read, and before the next session is stored.
 */
export const finishClearing = async (): Promise<void> => {
  if (await deviceStore.getItem(UNFINISHED_CLEARING_KEY).catch(noop)) await clear();
};
