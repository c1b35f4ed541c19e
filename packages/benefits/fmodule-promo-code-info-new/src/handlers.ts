import {regEffect} from '@lmco/core-runtime';
import {runAfterInteractionsWithTimeout} from '@lmco/effects-animation';
import {service} from '@lmco/smodule-navigation';
import {effects} from './api';
import {promoCodeInfo} from './ids';

/** The longest wait for the link's screen. The bottom sheet then opens even if no screen has. */
const MAX_WAIT_MS = 5000;

regEffect(effects.SPAWN_ON_SCREEN_CHANGE, ({data: {flags, initRouteKey}}) => {
  const spawn = () => void promoCodeInfo.spawn(flags);
  runAfterInteractionsWithTimeout(() => {
    if (service.ref.getCurrentRoute()?.key !== initRouteKey) {
      spawn();
      return;
    }
    const end = () => {
      clearTimeout(timer);
      stopListening();
      spawn();
    };
    const stopListening = service.ref.addListener('state', end);
    const timer = setTimeout(end, MAX_WAIT_MS);
  });
});
