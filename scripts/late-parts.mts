/**
 * The app's code comes in parts, in the order in which customers need it. A part holds all that its files use and no part
 * before it has. By itself the bundler makes a file for each way in which code is shared: some 700, and a cheap phone is
 * busy for seconds with fetching them.
 */
const parts: Readonly<Record<string, RegExp>> = {
  // Before the first shelf can show.
  start:
    /\/coordinators\/chosen-store\.ts$|\/smodule-(chosen-store|stores|search-index)\/src\/(module|handlers)\.ts$|\/smodule-cart-bottom-sheet\//,
  // Where somebody new begins.
  address: /\/fmodule-address-map\//,
  features:
    /\/src\/app\/(features|mouse\.web)\.ts$|\/register\.ts$|\/(alert-dialog\.web|snackbars|bell-hint)\.tsx$/,
  // Whoever waits for a courier opens the app for these.
  orders:
    /\/active-order-widget-carousel\.tsx$|\/smodule-(order-widgets|pickup-arrival|b2b-core)\/src\/module\.ts$|\/smodule-user-info\/src\/segments\//,
  lists: /\/node_modules\/(react-native-web|@shopify)\//,
  shelves: /\/fmodule-shelves\//,
  shop: /\/(fmodule-retailer-home|fmodule-home-flat)\//,
  restaurant: /\/fmodule-restaurant-home\//,
  opened: /\/coordinators\/opened-flow\.ts$/,
  // What can be pressed on the main page, before all that comes later.
  cart: /\/bundle-cart-cart-service-cart\//,
  search: /\/fmodule-multi-search\//,
  person: /\/fmodule-(authorization|profile)\//,
  gestures: /\/node_modules\/(react-native-gesture-handler|@egjs)\//,
  product: /\/fmodule-product-screen\//,
  checkout: /\/fmodule-(checkout|delivery-dates|new-sorted-payment-tools|replacement-policies)\//,
  catalogue: /\/fmodule-(search|catalog|products-list|products-filters)\//,
  // The main page's smaller parts, and what else comes right after it: one by one they would take forty requests.
  main: /\/packages\/(ads\/fmodule-(ads|ads-banners|inappstories)|benefits\/fmodule-(promo-code-segment|promotions|goals|your-promo-codes-new)|home\/(smodule-stores-jobs|fmodule-newbies-personalization)|restaurants\/(fmodule-(business-lunch\/src\/(entry|shared)|restaurant-product|restaurants-ordered-list|restaurants\/src\/list)|smodule-restaurant-paused)|orders\/fmodule-(order-rate|order-repeat|orders-history)|account\/fmodule-(olva-id|notification-(center|consents))|goods\/(smodule-adult|fmodule-(product-feedback|retailer-product-modal)|smodule-product-custom-input)|cart\/(cart-service|fmodule-pre-assembled-cart)|company\/(utils-b2b|fmodule-b2b-onboarding))\/|\/fmodule-store-screen\/src\/advisers\.ts$/,
  services: /\/smodule-[^/]+\/src\/([^/]+\/)?(module|handlers)\.ts$/,
};

const HIGHEST = 100;

export const codeSplitting = {
  groups: [
    // What the page loads at once stays in one script.
    {name: 'first', tags: ['$initial' as const], priority: HIGHEST},
    ...Object.entries(parts).map(([name, test], place) => ({name, test, priority: HIGHEST - 1 - place})),
    // Of what is left: what several pages need.
    {name: 'shared', minShareCount: 3, priority: 1},
  ],
};
