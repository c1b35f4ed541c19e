import {regEffect} from '@lmco/core-runtime';
import {service} from '@lmco/smodule-navigation';
import {effects} from './effects';
import {msgs} from './messages';

regEffect(effects.followScreens, (_, dispatch, addOnDispose) => {
  let known = service.ref.getCurrentRoute()?.key;
  addOnDispose(
    service.ref.addListener('state', () => {
      const key = service.ref.getCurrentRoute()?.key;
      if (key === known) return;
      known = key;
      dispatch(msgs.screenChanged());
    }),
  );
});
