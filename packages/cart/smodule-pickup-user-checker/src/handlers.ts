import {CartService} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import {cartEffectMsgs} from './messages';

/**
 * With the cart service, changes the delivery method here, and the cart shows an error if that fails.
 * Otherwise the caller changes the order when it gets the answer.
 */
regEffect(cartEffectMsgs.makeSelectStore, ({data}) => {
  if (CartService.isEnabled) void CartService.changeShippingMethodKindOnCartScreen(data);
});
