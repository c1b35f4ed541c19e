/**
 * Splits the app's code into files, in the order in which customers need them. Each file contains everything
 * that its modules use and that no earlier file contains. By default, the bundler creates a file for each
 * combination of shared code: about 700 files, which take a slow phone seconds to load.
 */
const parts: Readonly<Record<string, RegExp>> = {
  // Needed before the first shelf can be shown, or for what the customer may do right after that.
  start:
    /\/coordinators\/(chosen-store|end-session)\.ts$|\/smodule-(chosen-store|stores|search-index)\/src\/(module|handlers)\.ts$|\/smodule-cart-bottom-sheet\//,
  // The first screen of a new customer.
  address: /\/fmodule-address-map\//,
  features:
    /\/src\/app\/(features|mouse\.web)\.ts$|\/register\.ts$|\/(alert-dialog\.web|snackbars|bell-hint)\.tsx$/,
  // Customers who wait for a courier open the app for these.
  orders:
    /\/active-order-widget-carousel\.tsx$|\/smodule-(order-widgets|pickup-arrival|b2b-core)\/src\/module\.ts$|\/smodule-user-info\/src\/segments\//,
  lists: /\/node_modules\/(react-native-web|@shopify)\//,
  shelves: /\/fmodule-shelves\//,
  shop: /\/(fmodule-retailer-home|fmodule-home-flat)\//,
  restaurant: /\/fmodule-restaurant-home\//,
  opened: /\/coordinators\/opened-flow\.ts$/,
  // Everything on the main screen that can be pressed comes before the rest.
  cart: /\/bundle-cart-cart-service-cart\//,
  search: /\/fmodule-multi-search\//,
  person: /\/fmodule-(authorization|profile)\//,
  gestures: /\/node_modules\/(react-native-gesture-handler|@egjs)\//,
  product: /\/fmodule-product-screen\//,
  checkout: /\/fmodule-(checkout|delivery-dates|new-sorted-payment-tools|replacement-policies)\//,
  catalogue: /\/fmodule-(search|catalog|products-list|products-filters)\//,
  // Small parts of the main screen, and code that is needed right after it. Separate files would take forty
  // requests.
  main: /\/packages\/(ads\/fmodule-(ads|ads-banners|inappstories)|benefits\/fmodule-(promo-code-segment|promotions|goals|your-promo-codes-new)|home\/(smodule-stores-jobs|fmodule-newbies-personalization)|restaurants\/(fmodule-(business-lunch\/src\/(entry|shared)|restaurant-product|restaurants-ordered-list|restaurants\/src\/list)|smodule-restaurant-paused)|orders\/fmodule-(order-rate|order-repeat|orders-history)|account\/fmodule-(olva-id|notification-(center|consents))|goods\/(smodule-adult|fmodule-(product-feedback|retailer-product-modal)|smodule-product-custom-input)|cart\/(cart-service|fmodule-pre-assembled-cart)|company\/(utils-b2b|fmodule-b2b-onboarding))\/|\/fmodule-store-screen\/src\/advisers\.ts$/,
  services: /\/smodule-[^/]+\/src\/([^/]+\/)?(module|handlers)\.ts$/,
};

const HIGHEST = 100;

export const codeSplitting = {
  groups: [
    // Everything that the page needs at once stays in one script.
    {name: 'first', tags: ['$initial' as const], priority: HIGHEST},
    ...Object.entries(parts).map(([name, test], place) => ({name, test, priority: HIGHEST - 1 - place})),
    // Remaining code that several screens share.
    {name: 'shared', minShareCount: 3, priority: 1},
  ],
};
