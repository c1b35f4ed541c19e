import {regEffect} from '@lmco/core-runtime';
import {effects} from './effects';
import {createAttributionSdk} from './sdk';

export const sdk = createAttributionSdk();

regEffect(effects.create, () => sdk.create());
regEffect(effects.setPushToken, ({data}) => sdk.setPushToken(data));
regEffect(effects.setSessionCallbackParams, ({data}) => sdk.setSessionCallbackParams(data));
regEffect(effects.getDeviceId, ({data: {name, resultMsg}}, dispatch) =>
  dispatch({type: resultMsg, data: sdk.getDeviceId(name)}),
);
regEffect(effects.willOpen, ({data: url}) => sdk.willOpen(url));
