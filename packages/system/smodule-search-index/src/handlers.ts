import {regEffect} from '@lmco/core-runtime';
import {effects} from './effects';
import {SpotLightModule} from './spotlight-module';

regEffect(effects.registerItems, ({data: {items}}) => SpotLightModule.shared.registerItems(items));
regEffect(effects.unRegisterItems, ({data: {items}}) => SpotLightModule.shared.unRegisterItems(items));
regEffect(effects.handleOpenSearchRequest, ({data: {resultMsg}}, dispatch, addOnDispose) =>
  addOnDispose(SpotLightModule.shared.subscribeOnOpen(data => dispatch({type: resultMsg, data}))),
);
regEffect(effects.getCurrentItem, ({data: {resultMsg}}, dispatch) =>
  dispatch({type: resultMsg, data: SpotLightModule.shared.getCurrentItem()}),
);
