import {bringFeatures, parseJSON} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {deviceStore} from '@lmco/core-storage';
import {listCustomersKeys} from '../customers-own';

/** What still has to go of a customer who has left: the app may be ended before it is gone. */
const LEFT_BEHIND = 'smodule-auth/LEFT_BEHIND';

const remove = async (keys: readonly string[]): Promise<void> => {
  await Promise.allSettled(keys.map(key => deviceStore.removeItem(key)));
  await deviceStore.removeItem(LEFT_BEHIND);
};

/** Empties the device of what belongs to the customer who leaves. What follows the first note needn't be waited for. */
export const beginClearing = async (): Promise<void> => {
  await deviceStore.setItem(LEFT_BEHIND, JSON.stringify(listCustomersKeys())).catch(() => {});
  // Also of features that haven't registered yet: the session may end with the first request of a start.
  void Promise.resolve(bringFeatures())
    .then(() => remove(listCustomersKeys()))
    .catch(() => {});
};

/** Goes on where the last run of the app was ended, before anything is read. */
export const finishClearing = async (): Promise<void> => {
  const noted = parseJSON((await deviceStore.getItem(LEFT_BEHIND).catch(() => null)) ?? 'null');
  const keys = noted.ok ? z.safeParse(z.array(z.string()), noted.success).data : undefined;
  if (keys) await remove(keys).catch(() => {});
};
