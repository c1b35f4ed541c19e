import {CartService} from '@lmco/cart-service';
import {TabBarRedesign} from '../../stack/views/tab-bar-redesign';
import {convertCartToRoutes} from '../tabs';

const ignore = () => {};

/** The page's first frame: the store, and what its goods cost. Of several stores it isn't known yet which one shows. */
export const KnownCart = () => {
  const cart = CartService.isEnabled ? CartService.getExtendedCartLegacy() : null;
  const routes = cart ? convertCartToRoutes(cart, 'skip') : [];
  return routes.length === 1 ? (
    <TabBarRedesign navigationState={{index: 0, routes}} jumpTo={ignore} onGoBack={ignore} />
  ) : null;
};
