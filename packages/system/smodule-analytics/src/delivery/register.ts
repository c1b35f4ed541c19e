import {regEffect} from '@lmco/core-runtime';
import {service} from '@lmco/smodule-navigation';
import {subscribeIsInternetReachable} from '@lmco/smodule-net-info';
import {effects} from '../effects';
import {deliverEvent, eventSdk, handleSetup, resetIdentity} from './handlers';

regEffect(effects.setup, async (effect, dispatch, addOnDispose, instanceId) => {
  await handleSetup(effect, dispatch, addOnDispose, instanceId);
  let wasReachable = true;
  addOnDispose(
    subscribeIsInternetReachable(isReachable => {
      if (isReachable && !wasReachable) void eventSdk.flush();
      wasReachable = isReachable;
    }),
  );
});
regEffect(effects.trackEvent, deliverEvent);
regEffect(effects.update, ({data}) => eventSdk.identify(data));
regEffect(effects.reset, resetIdentity);
regEffect(effects.initScreenUpdate, ({data: {resultMsgType}}, dispatch, addOnDispose) => {
  let lastName: string | undefined;
  const reportScreen = () => {
    const name = service.ref.getCurrentRoute()?.name;
    if (name === undefined || name === lastName) return;
    lastName = name;
    dispatch({type: resultMsgType, data: name});
  };
  reportScreen();
  addOnDispose(service.ref.addListener('state', reportScreen));
});
