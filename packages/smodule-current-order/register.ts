import {regEffect, regModuleDefinition} from '@lmco/core-runtime';
import {effects, moveTo, watchShipAddress} from './src/address';
import {moduleDefinition} from './src/module';

regModuleDefinition(moduleDefinition);

regEffect(effects.moveTo, async ({data: {address, resultMsg}}, dispatch) =>
  dispatch({type: resultMsg, data: await moveTo(address)}),
);

regEffect(effects.watchShipAddress, ({data: {resultMsg}}, dispatch, addOnDispose) =>
  addOnDispose(watchShipAddress(data => dispatch({type: resultMsg, data}))),
);
