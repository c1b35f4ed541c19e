import {regEffect} from '@lmco/core-runtime';
import {deviceStore} from './src/device-store';
import {storageEffects} from './src/effects';

/** The caller waits for an answer, so a storage that can't be read counts as empty. */
const readItem = (key: string) => deviceStore.getItem(key).catch(() => null);

const peekItem = (key: string) => {
  try {
    return deviceStore.peekItem?.(key);
  } catch {
    return null;
  }
};

regEffect(storageEffects.getItem, async ({data: {key, resultMsgType, isNeededForRender}}, dispatch) => {
  const known = isNeededForRender ? peekItem(key) : undefined;
  const item = known === undefined ? await readItem(key) : known;
  dispatch({type: resultMsgType, data: {item, key}});
});
regEffect(storageEffects.setItem, ({data: {key, item, canWait}}) =>
  canWait && deviceStore.setItemLater ? deviceStore.setItemLater(key, item) : deviceStore.setItem(key, item),
);
regEffect(storageEffects.deleteItem, ({data: {key}}) => deviceStore.removeItem(key));
