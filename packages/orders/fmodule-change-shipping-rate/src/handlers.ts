import {regEffect} from '@lmco/core-runtime';
import {effects} from './effects';
import {ChangeShippingRateModule} from './module';

/** Ignores further presses while the first one waits for the server. */
let isOpening = false;

regEffect(effects.open, async ({data: request}) => {
  if (isOpening) return;
  isOpening = true;
  const module = new ChangeShippingRateModule(request);
  const isOpen = await module.handleRequestChangeShippingRate(request);
  isOpening = false;
  if (!isOpen) module.dispose();
});
