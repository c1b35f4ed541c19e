import {createMemo, createReaction, disposeReaction, regEffect, stateProvider} from '@lmco/core-runtime';
import {shallowEqual} from '@lmco/core-utils';
import {effectMsgs} from './effects';
import {storeScreen} from './ids';
import {msgs} from './messages';
import type {PartsUpdate} from './selectors';
import {selectParts} from './selectors';

regEffect(effectMsgs.watchParts, (_effect, dispatch, addOnDispose, instanceId) => {
  const parts = createMemo(() => {
    const page = storeScreen.read(stateProvider, instanceId);
    return page && selectParts(page.data, stateProvider);
  });
  let lastSent: PartsUpdate | undefined;
  const reaction = createReaction(() => {
    const now = parts.get();
    if (!now || (lastSent && shallowEqual(lastSent, now))) return;
    lastSent = now;
    dispatch(msgs.partsChanged(now));
  });
  addOnDispose(() => disposeReaction(reaction));
});
