import {regEffect, regModuleLoader} from '@lmco/core-runtime';
import {effects, moveTo, watchShipAddress} from './src/address';
import {currentOrder} from './src/ids';

regModuleLoader(currentOrder.moduleId, () => import('./src/order/module'), {preload: true});

regEffect(effects.moveTo, async ({data: {address, agreedLosses, resultMsg}}, dispatch) =>
  dispatch({type: resultMsg, data: await moveTo(address, agreedLosses)}),
);

regEffect(effects.watchShipAddress, ({data: {resultMsg}}, dispatch, addOnDispose) =>
  addOnDispose(watchShipAddress(data => dispatch({type: resultMsg, data}))),
);
