type Props = {
  readonly instanceID: string;
  readonly addOnDisposeCallback?: (dispose: () => void) => void;
};

// Awaits its feature: fmodule-ads itself. Until then no placement runs that could be shown.
export const AdsModule = (_props: Props): null => null;

type ShelfProps = {
  /** Called once there are ads to show. */
  readonly markAsVisible: () => void;
  readonly testID?: string;
};

// Awaits its feature: fmodule-ads itself. These two run their placements by themselves.
export const AdsBannerWrapper = (_props: ShelfProps): null => null;
// Awaits its feature: fmodule-ads itself.
export const AdsShelfWrapper = (_props: ShelfProps & {readonly shelfCode: string}): null => null;

/** How high the placement is drawn now; 0 while it shows nothing. Awaits its feature: fmodule-ads itself. */
export const useAdsModuleHeight = (_props: {readonly instanceID: string | undefined}): number => 0;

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
