export {
  describeCard,
  formatScore,
  getDosing,
  getQuantityDiscountText,
  getSubtitle,
} from './src/card-texts';
export type {ContentKey} from './src/content-height';
export {
  getContentKey,
  getEntityMeasureParams,
  getWidthForTextMeasure,
  useCardWithOptionsHeight,
} from './src/content-height';
export {cutLine} from './src/cut-line';
export type {ListedProduct} from './src/lists/product-card';
export {
  BUTTON_HEIGHT,
  BUTTON_TOP_MARGIN,
  CARD_CONTENT_WITHOUT_IMAGE_HEIGHTS,
  COMMON_ELEMENTS_HEIGHT,
  cardProductVerticalTimingConfig,
  DEFAULT_VERTICAL_PRODUCT_CARD_HEIGHT,
  GOODS_CARD_HEIGHT,
  GOODS_CARD_HEIGHT_WITH_ETA,
  GOODS_PHOTO_HEIGHT,
  getListPhotoMode,
  HORIZONTAL_PRODUCT_CARD_HEIGHT,
  HORIZONTAL_PRODUCT_CARD_HEIGHT_WITH_UGC,
  HORIZONTAL_PRODUCT_CARD_SIMILAR_BUTTON_HEIGHT,
  IMAGE_SIZE,
  MAX_BADGES,
  NO_PRODUCT_PHOTO_IMG,
  ORIGINAL_PRICE_TYPOGRAPHY,
  PRICE_FORMAT_OPTIONS,
  PRICE_GAP,
  PRICE_TOP_MARGIN,
  PRICE_TYPOGRAPHY,
  PRODUCT_CARD_RETAILER_LOGO_SIZE,
  ROUND_BUTTONS_ANIMATION_DURATION,
  SEPARATOR_PRODUCT_CARD_HEIGHT,
  SUBTITLE_TYPOGRAPHY,
  TEXT_HOR_PADDING,
  TITLE_TYPOGRAPHY,
} from './src/measures';
export {getPriceButtonData} from './src/pill';
export {isSecondPress, rememberAdding} from './src/second-press';
export {
  EXTRA_SMALL_PRODUCT_CARD_HEIGHT,
  SMALL_PRODUCT_CARD_HEIGHT,
  SMALL_PRODUCT_CARD_HEIGHT_WITH_RETAILER,
  SMALLEST_PRODUCT_CARD_HEIGHT,
} from './src/small/sizes';
export {
  getSnippetMeasureSpecs,
  getSnippetSize,
  NEW_SNIPPET_SPACE_SEPARATOR_HEIGHT,
} from './src/snippets/size';
export {shouldShowQuantityDiscount} from './src/tiers';
