import {regEffect} from '@lmco/core-runtime';
import {service} from '@lmco/smodule-navigation';
import {effectsMsg} from './effects';
import {featureOnboardingMsgs} from './messages';

regEffect(effectsMsg.subscribeOnScreenName, (_, dispatch, addOnDispose) => {
  addOnDispose(
    service.ref.addListener('state', () => {
      const screenName = service.ref.getCurrentRoute()?.name;
      if (screenName) dispatch(featureOnboardingMsgs.screenChanged({screenName}));
    }),
  );
});
