import {regEffect, regModuleLoader} from '@lmco/core-runtime';
import {noop} from '@lmco/core-utils';
import {effects, moveTo, watchShipAddress} from './src/address';
import {currentOrder} from './src/ids';

regModuleLoader(currentOrder.moduleId, () => import('./src/order/module'), {preload: true});

/** Resolves when the caller of the last move has received its outcome. */
let moving: Promise<void> = Promise.resolve();

regEffect(effects.moveTo, ({data: {address, agreedLosses, resultMsg}}, dispatch) => {
  const move = async () => {
    const data = await moveTo(address, agreedLosses);
    if (resultMsg) dispatch({type: resultMsg, data});
  };
  const moved = move();
  moving = moved.catch(noop);
  return moved;
});

regEffect(effects.watchShipAddress, ({data: {resultMsg, shouldWaitForMove}}, dispatch, addOnDispose) =>
  addOnDispose(
    watchShipAddress(data => {
      const tell = () => dispatch({type: resultMsg, data});
      if (shouldWaitForMove) void moving.then(tell);
      else tell();
    }),
  ),
);
