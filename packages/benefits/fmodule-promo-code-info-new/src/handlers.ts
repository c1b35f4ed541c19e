import {regEffect} from '@lmco/core-runtime';
import {runAfterInteractionsWithTimeout} from '@lmco/effects-animation';
import {service} from '@lmco/smodule-navigation';
import {effects} from './api';
import {promoCodeInfo} from './ids';

/** A link that leads nowhere else opens its sheet all the same. */
const MOST_MS = 5000;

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
    const timer = setTimeout(end, MOST_MS);
  });
});
