/** Expected errors that aren't reported: patterns of paths, by status and method. */
export type IgnoredErrors = Readonly<Record<number, Readonly<Record<string, readonly RegExp[]>>>>;

/**
 * Endpoints whose 401 doesn't mean an invalid session. The module that sent the request handles it, and ends
 * the session if needed.
 */
export const REFUSALS_WITHIN_SESSION: readonly RegExp[] = [
  // Here, 401 means that the customer has no bank id.
  /^external_partners\/services\/olva_prime\/offer\//,
  // An earlier request whose response was lost may have deleted the account already.
  /^account\/deletion\/code$/,
];

export const IGNORED_HTTP_ERRORS_URLS: IgnoredErrors = {
  401: {get: REFUSALS_WITHIN_SESSION},
  // `daas`: couriers don't collect or deliver parcels outside the town.
  404: {get: [/orders\/previous/, /separate_reviews\/reviewable_shipment/, /^daas\/(zone|path|slots)/]},
  422: {
    get: [
      /personal_promotions\/promotion\/segment\/promocode/,
      /orders\/[A-Z0-9]*\/loyalties\/olva_loyalty\/limits/,
      /external_partners\/services\/olva_prime\/components\/cart_sale_prime_banner/,
      /external_partners\/services\/olva_prime\/components\/cart_accruals_ladder/,
      /loyalties\/v2\/precalculate-bonuses/,
    ],
    // A wrong code from an SMS, and a promo code that can't be used for the order.
    post: [/^sessions$/, /^orders\/[^/]+\/promotions/, /loyalties\/v2\/precalculate-bonuses/],
  },
};
