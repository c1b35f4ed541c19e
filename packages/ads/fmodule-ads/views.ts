export {AdsModule, useAdsModuleHeight} from './src/ads-module';
export {BannersBlock, VisibilityDetector} from './src/banners-block';
export {BIG_BANNER_HEIGHT} from './src/big-banner-sizes';

type ShelfProps = {
  /** Called once there are ads to show. */
  readonly markAsVisible: () => void;
  readonly testID?: string;
};

// Awaits its feature: fmodule-ads itself. These two run their placements by themselves.
export const AdsBannerWrapper = (_props: ShelfProps): null => null;
// Awaits its feature: fmodule-ads itself.
export const AdsShelfWrapper = (_props: ShelfProps & {readonly shelfCode: string}): null => null;

type PlacementFlags = {
  readonly placement: string;
  readonly initialHeight: number;
  readonly storeId: number;
  readonly categoryId: number;
  readonly isOnScreen: boolean;
};

/** Runs a placement of its own and shows it. Awaits its feature: fmodule-ads itself. */
export const AdsPlacementView = (_props: {readonly flags: PlacementFlags}): null => null;

type ProductsShelfProps = {
  /** As the list's node has it. */
  readonly state: unknown;
  readonly dispatch: (message: {readonly type: string}) => void;
  readonly showSkeleton: boolean;
  readonly testID?: string | undefined;
};

/** Advertised goods in a row of the cart. Awaits its feature: fmodule-ads itself. */
export const AdsProductsShelf = (_props: ProductsShelfProps): null => null;

type ShelfCarouselProps = {
  /** A placement that somebody else runs; with `flags` the shelf runs one of its own. */
  readonly instanceID?: string | undefined;
  readonly flags?: unknown;
  readonly initialNumToRender?: number;
  readonly maxToRenderPerBatch?: number;
  readonly testID?: string | undefined;
};

/** Advertised goods in a row above or between others. Awaits its feature: fmodule-ads itself. */
export const AdsShelfCarousel = (_props: ShelfCarouselProps): null => null;
