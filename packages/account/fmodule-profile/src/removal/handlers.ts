import {regEffect} from '@lmco/core-runtime';
import {effects} from './effects';
import type {SentCode} from './state';

let sentCode: SentCode | null = null;

regEffect(effects.keepSentCode, ({data}) => {
  sentCode = data;
});
regEffect(effects.recallSentCode, ({data: {resultMsg}}, dispatch) => {
  if (sentCode) dispatch({type: resultMsg, data: sentCode});
});
