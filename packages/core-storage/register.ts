import {regEffect} from '@lmco/core-runtime';
import {deviceStore} from './src/device-store';
import {storageEffects} from './src/effects';

regEffect(storageEffects.getItem, async ({data: {key, resultMsgType}}, dispatch) => {
  // Whoever asks waits for the answer: a store that can't be read answers like an empty one.
  const item = await deviceStore.getItem(key).catch(() => null);
  dispatch({type: resultMsgType, data: {item, key}});
});
regEffect(storageEffects.setItem, ({data: {key, item}}) => deviceStore.setItem(key, item));
regEffect(storageEffects.deleteItem, ({data: {key}}) => deviceStore.removeItem(key));
