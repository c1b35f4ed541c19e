/** Failures that are part of normal life and aren't reported: by status and method, patterns of the path. */
export type IgnoredErrors = Readonly<Record<number, Readonly<Record<string, readonly RegExp[]>>>>;

/** Whoever asks knows what their 401 means, and ends the session if need be. */
export const REFUSALS_WITHIN_SESSION: readonly RegExp[] = [
  // The customer has no bank id.
  /^external_partners\/services\/olva_prime\/offer\//,
  // The account may have gone with a request whose answer was lost.
  /^account\/deletion\/code$/,
];

export const IGNORED_HTTP_ERRORS_URLS: IgnoredErrors = {
  401: {get: REFUSALS_WITHIN_SESSION},
  // No courier comes with parcels to a place outside the town.
  404: {get: [/orders\/previous/, /separate_reviews\/reviewable_shipment/, /^daas\/(zone|path|slots)/]},
  422: {
    get: [
      /personal_promotions\/promotion\/segment\/promocode/,
      /orders\/[A-Z0-9]*\/loyalties\/olva_loyalty\/limits/,
      /external_partners\/services\/olva_prime\/components\/cart_sale_prime_banner/,
      /external_partners\/services\/olva_prime\/components\/cart_accruals_ladder/,
      /loyalties\/v2\/precalculate-bonuses/,
    ],
    // A wrong code from a message, and a promo code that the order can't have.
    post: [/^sessions$/, /^orders\/[^/]+\/promotions/, /loyalties\/v2\/precalculate-bonuses/],
  },
};
