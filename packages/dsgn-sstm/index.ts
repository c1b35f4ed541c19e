export type {
  BackgroundColorToken,
  BannerColorToken,
  SurfaceColorToken,
  TextColorToken,
  Theme,
} from '@lmco/core-theme';
export {
  constants,
  createStyleSheet,
  deprecatedTypography,
  EBackgroundLightColor,
  EPaddings,
  ERoundings,
  ESurfaceLightColor,
  ETextLightColor,
  lightColors,
  makeTransparentColor,
  modifyLight,
  ShadowSize,
  Shadows,
  setLight,
  setTransparency,
  typography,
  useStyles,
  useTheme,
} from '@lmco/core-theme';
export type {IconName, OlderIconName} from './src/icons/names';
export {IconNames, OlderIconNames} from './src/icons/names';
export type {IconSizeClass} from './src/icons/size';
export {getIconSize, iconSizes} from './src/icons/size';
export {
  EIllustrations,
  IllustrationsNames,
  NO_CATEGORY_PHOTO_IMG_WATERFALL,
  NO_PRODUCT_PHOTO_IMG,
} from './src/images/illustrations';
export type {PictureSource, ResizeMode} from './src/images/picture.types';
export {getBlurredImageUrl, validateSource} from './src/images/source';
export {LabelTypoMapper, useDescriptionTypoStyle, useTitleTypoStyle} from './src/text/lookups';
export type {GradientProps} from './src/tokens/gradients';
export {LightGradients} from './src/tokens/gradients';
export {
  EDecelerationRate,
  getContentHorizontalOffset,
  getGapValues,
  widgetRowSheet,
} from './src/tokens/layout';
export {SurfaceColorName, TextColorName} from './src/tokens/names';
export {Colors, ERounding, ESize, ESpacings} from './src/tokens/older-kit';
export type {ComponentShadow, ShadowPreset} from './src/tokens/shadows';
