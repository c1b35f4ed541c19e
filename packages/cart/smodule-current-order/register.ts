import {regEffect, regModuleLoader} from '@lmco/core-runtime';
import {noop} from '@lmco/core-utils';
import {effects, moveTo, watchShipAddress} from './src/address';
import {currentOrder} from './src/ids';

regModuleLoader(currentOrder.moduleId, () => import('./src/order/module'), {preload: true});

/** Resolves when the caller of the last move has received its outcome. */
let currentMove: Promise<void> = Promise.resolve();

regEffect(effects.moveTo, ({data: {address, agreedLosses, resultMsg}}, dispatch) => {
  const moveAndRespond = async () => {
    const data = await moveTo(address, agreedLosses);
    if (resultMsg) dispatch({type: resultMsg, data});
  };
  const moveDone = moveAndRespond();
  currentMove = moveDone.catch(noop);
  return moveDone;
});

regEffect(effects.watchShipAddress, ({data: {resultMsg, shouldWaitForMove}}, dispatch, addOnDispose) =>
  addOnDispose(
    watchShipAddress(data => {
      const sendAddress = () => dispatch({type: resultMsg, data});
      if (shouldWaitForMove) void currentMove.then(sendAddress);
      else sendAddress();
    }),
  ),
);
