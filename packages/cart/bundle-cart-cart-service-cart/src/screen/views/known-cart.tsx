import {CartService} from '@lmco/cart-service';
import {TabBarRedesign} from '../../stack/views/tab-bar-redesign';
import {convertCartToRoutes} from '../tabs';

const doNothing = () => {};

/**
 * The first frame of the screen: the store, and the total of its products. If there are several stores, the
 * selected one isn't known yet.
 */
export const KnownCart = () => {
  const cart = CartService.isEnabled ? CartService.getExtendedCartLegacy() : null;
  const routes = cart ? convertCartToRoutes(cart, 'skip') : [];
  return routes.length === 1 ? (
    <TabBarRedesign navigationState={{index: 0, routes}} jumpTo={doNothing} onGoBack={doNothing} />
  ) : null;
};
