import {regEffect} from '@lmco/core-runtime';
import {effects, watchShippingMethod} from './effects';

regEffect(effects.watchMethod, ({data: {resultMsg}}, dispatch, addOnDispose) =>
  addOnDispose(watchShippingMethod(() => dispatch({type: resultMsg, data: undefined}))),
);
