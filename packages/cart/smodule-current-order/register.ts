import {regEffect, regModuleLoader} from '@lmco/core-runtime';
import {effects, moveTo, watchShipAddress} from './src/address';
import {currentOrder} from './src/ids';

regModuleLoader(currentOrder.moduleId, () => import('./src/order/module'), {preload: true});

regEffect(effects.moveTo, async ({data: {address, agreedLosses, resultMsg}}, dispatch) => {
  const data = await moveTo(address, agreedLosses);
  if (resultMsg) dispatch({type: resultMsg, data});
});

regEffect(effects.watchShipAddress, ({data: {resultMsg}}, dispatch, addOnDispose) =>
  addOnDispose(watchShipAddress(data => dispatch({type: resultMsg, data}))),
);
