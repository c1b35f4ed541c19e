import {none} from '@lmco/core-runtime';
import {makeNavigateEffect, storeScreenName} from '@lmco/smodule-navigation';
import type {DEEPLINK_EVENT_TYPE, EventHandler} from '@lmco/smodule-root';

// Awaits its feature: whichever a link leads to. Until then links of these kinds lead to the main page. A feature
// that registers a handler takes its kind out.
const AWAITED = new Set([
  'ads_feedback',
  'ads_lead_poll',
  'b2b_new_company',
  'b2b_registration',
  'brandpage',
  'category',
  'checkout',
  'crowns_screen',
  'daas_main',
  'delivery_and_payments',
  'feedback',
  'fennix',
  'games',
  'ght_crosscategory_landing',
  'goals',
  'landing',
  'loyalty_balance_modal',
  'loyalty_favourite_category',
  'macro_promo',
  'main_page',
  'olva_prime_sale',
  'olvapay',
  'order/add_items',
  'order/change_delivery_time',
  'ovntpay',
  'pre-assambled-cart',
  'product',
  'product_promocode',
  'product_selection',
  'product_v2',
  'profile/bnpl',
  'profile_edit',
  'promotion_code',
  'promotions',
  'repeat_shipment',
  'restaurant_products',
  'restaurant_retailers',
  'rte_combo_lunch',
  'share-cart',
  'shared_wishlist',
  'stories',
  'survey',
]);

export const awaitedLinksHandler: EventHandler<typeof DEEPLINK_EVENT_TYPE> = {
  wakeUp: (_env, {data: {deeplink, isInitial}}) => {
    const {pathFragments} = deeplink;
    const [kind = ''] = pathFragments;
    // "order" and "profile" links are known; single actions on them aren't yet.
    const isAwaited = AWAITED.has(kind) || AWAITED.has(`${kind}/${pathFragments.at(-1)}`);
    // A link that opened the app leaves the customer where the start has led.
    return isAwaited && !isInitial ? makeNavigateEffect({name: storeScreenName}) : none();
  },
};
