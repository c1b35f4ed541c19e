/** What a press on an ad does. With an unknown type, the press is only tracked. */
export const EAdsBannerClickUrlType = {
  WEB_VIEW: 'webView',
  EXTERNAL: 'external',
  DEEPLINK: 'deepLink',
  PROMOTION_CODE: 'promotionCode',
} as const;

export const ECreativeAttribute = {SENSITIVE: 'sensitive'} as const;
