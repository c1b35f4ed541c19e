import {regEffect} from '@lmco/core-runtime';
import {LayoutAnimation} from 'react-native';
import {effects} from './src/api';
import {runAfterInteractionsWithTimeout} from './src/interactions';

regEffect(effects.RunAfterInteractionsWithTimeout, ({data: {resultMsg, timeout, extra}}, dispatch) => {
  runAfterInteractionsWithTimeout(() => dispatch({type: resultMsg, data: {extra}}), timeout);
});

regEffect(effects.ConfigureNextLayoutAnimation, ({data}) => LayoutAnimation.configureNext(data));
