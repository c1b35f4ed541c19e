import {regEffect} from '@lmco/core-runtime';
import {effects} from './effects';
import {ChangeShippingRateModule} from './module';

/** The service is asked first, and whoever waits may press again. */
let isOpening = false;

regEffect(effects.open, async ({data: request}) => {
  if (isOpening) return;
  isOpening = true;
  const module = new ChangeShippingRateModule(request);
  const isOpen = await module.handleRequestChangeShippingRate(request);
  isOpening = false;
  if (!isOpen) module.dispose();
});
