import {createReaction, disposeReaction, regEffect, stateProvider} from '@lmco/core-runtime';
import {getCurrentOrderFromStateProvider} from '@lmco/smodule-current-order';
import {effects} from './effects';

regEffect(effects.subscribeToOrder, ({data: {resultMsg}}, dispatch, addOnDispose) => {
  let known = getCurrentOrderFromStateProvider(stateProvider);
  const reaction = createReaction(() => {
    const order = getCurrentOrderFromStateProvider(stateProvider);
    if (order === known) return;
    known = order;
    dispatch({type: resultMsg, data: undefined});
  });
  addOnDispose(() => disposeReaction(reaction));
});
