import {CartService} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import {cartEffectMsgs} from './messages';

/** The cart tells the customer itself if it fails. The older one moves its order once it has the answer. */
regEffect(cartEffectMsgs.makeSelectStore, ({data}) => {
  if (CartService.isEnabled) void CartService.changeShippingMethodKindOnCartScreen(data);
});
