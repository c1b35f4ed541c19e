import {regEffect} from '@lmco/core-runtime';
import {effects, watchMethod} from './effects';

regEffect(effects.watchMethod, ({data: {resultMsg}}, dispatch, addOnDispose) =>
  addOnDispose(watchMethod(() => dispatch({type: resultMsg, data: undefined}))),
);
