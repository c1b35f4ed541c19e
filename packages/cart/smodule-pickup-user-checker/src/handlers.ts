import {CartService} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import {cartEffectMsgs} from './messages';

/** The cart tells the customer itself if it fails. */
regEffect(cartEffectMsgs.makeSelectStore, ({data}) => {
  void CartService.changeShippingMethodKindOnCartScreen(data);
});
