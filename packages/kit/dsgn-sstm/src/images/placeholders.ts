import * as pictures from './pictures';

// Not taken from `EIllustrations`, because the first screen would load the list of all illustrations.
export const NO_PRODUCT_PHOTO_IMG = pictures.noImageGrocery;
export const NO_CATEGORY_PHOTO_IMG = pictures.noImageCategory;
export const NO_CATEGORY_PHOTO_IMG_WATERFALL = pictures.noImageCategoryWaterfall;
export const NOT_FOUND_IMG = pictures.zeroNotFound;
export const NO_INTERNET_IMG = pictures.zero404;
