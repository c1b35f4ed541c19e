import {regEffect} from '@lmco/core-runtime';
import {whenIdle} from '@lmco/core-utils';
import {deviceStore} from './src/device-store';
import {storageEffects} from './src/effects';

const waiting = new Map<string, string>();

const writeWaiting = async () => {
  await whenIdle();
  const items = [...waiting];
  waiting.clear();
  await Promise.all(items.map(([key, item]) => deviceStore.setItem(key, item)));
};

/** Whoever asks waits for the answer: a store that can't be read answers like an empty one. */
const readItem = (key: string) => deviceStore.getItem(key).catch(() => null);

const peekItem = (key: string) => {
  try {
    return deviceStore.peekItem?.(key);
  } catch {
    return null;
  }
};

regEffect(storageEffects.getItem, async ({data: {key, resultMsgType, isForDrawing}}, dispatch) => {
  const known = waiting.get(key) ?? (isForDrawing ? peekItem(key) : undefined);
  const item = known === undefined ? await readItem(key) : known;
  dispatch({type: resultMsgType, data: {item, key}});
});
regEffect(storageEffects.setItem, ({data: {key, item, canWait}}) => {
  const isFirst = waiting.size === 0;
  waiting.delete(key);
  if (!canWait) return deviceStore.setItem(key, item);
  waiting.set(key, item);
  return isFirst ? writeWaiting() : undefined;
});
regEffect(storageEffects.deleteItem, ({data: {key}}) => {
  waiting.delete(key);
  return deviceStore.removeItem(key);
});
