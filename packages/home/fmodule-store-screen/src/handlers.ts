import {createMemo, createReaction, disposeReaction, regEffect, stateProvider} from '@lmco/core-runtime';
import {shallowEqual} from '@lmco/core-utils';
import {effectMsgs} from './effects';
import {storeScreen} from './ids';
import {msgs} from './messages';
import type {PartsNews} from './selectors';
import {selectParts} from './selectors';

regEffect(effectMsgs.watchParts, (_effect, dispatch, addOnDispose, instanceId) => {
  const parts = createMemo(() => {
    const page = storeScreen.read(stateProvider, instanceId);
    return page && selectParts(page.data, stateProvider);
  });
  let told: PartsNews | undefined;
  const reaction = createReaction(() => {
    const now = parts.get();
    if (!now || (told && shallowEqual(told, now))) return;
    told = now;
    dispatch(msgs.partsChanged(now));
  });
  addOnDispose(() => disposeReaction(reaction));
});
