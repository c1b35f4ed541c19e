/** What a press on an advertisement does. An unknown way only counts the press. */
export const EAdsBannerClickUrlType = {
  WEB_VIEW: 'webView',
  EXTERNAL: 'external',
  DEEPLINK: 'deepLink',
  PROMOTION_CODE: 'promotionCode',
} as const;

export const ECreativeAttribute = {SENSITIVE: 'sensitive'} as const;
