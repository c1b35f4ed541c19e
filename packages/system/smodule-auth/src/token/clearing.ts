import {afterFeatures} from '@lmco/core-runtime';
import {deviceStore} from '@lmco/core-storage';
import {noop} from '@lmco/core-utils';
import {listCustomersKeys} from '../customers-own';

/** Something may still lie here of a customer who has left: the app can be ended before all of it is gone. */
const LEFT_BEHIND = 'smodule-auth/LEFT_BEHIND';

const remove = (keys: readonly string[]) => Promise.allSettled(keys.map(key => deviceStore.removeItem(key)));

const clear = async (): Promise<void> => {
  const known = listCustomersKeys();
  const removal = remove(known);
  // The session may end with the first request of a start: what other features keep goes before they can read it.
  afterFeatures(() => {
    Promise.all([removal, remove(listCustomersKeys().slice(known.length))])
      .then(() => deviceStore.removeItem(LEFT_BEHIND))
      .catch(noop);
  });
  await removal;
};

/** Empties the device of what belongs to the customer who leaves. What follows the note needn't be waited for. */
export const beginClearing = async (): Promise<void> => {
  await deviceStore.setItem(LEFT_BEHIND, '1').catch(noop);
  void clear();
};

/** Goes on where the app, or another tab of the browser, was ended: before anything is read, and before the next session. */
export const finishClearing = async (): Promise<void> => {
  if (await deviceStore.getItem(LEFT_BEHIND).catch(noop)) await clear();
};
