import {regEffect} from '@lmco/core-runtime';
import {effects} from './src/api';
import {runAfterInteractionsWithTimeout} from './src/interactions';
import {configureNextLayoutAnimation} from './src/layout-animation';

regEffect(effects.RunAfterInteractionsWithTimeout, ({data: {resultMsg, timeout, extra}}, dispatch) => {
  runAfterInteractionsWithTimeout(() => dispatch({type: resultMsg, data: {extra}}), timeout);
});

regEffect(effects.ConfigureNextLayoutAnimation, ({data}) => configureNextLayoutAnimation(data));
