import type {Effects} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import type {FeatureWidgetsState} from '@lmco/fmodule-widgets';
import type {RenderedStores} from '@lmco/smodule-shelves';
import type {OpenedBy} from './ids';

/** Of the page, and of each of its parts. */
export type Status = 'LOADING' | 'REFRESHING' | 'READY' | 'FAILURE';

type SelectionStart =
  /** The customer came while the shelves still had to be renewed. */
  'ON_STORE_SCREEN_LOADING' | 'READY_TO_BE_TRACKED';

export type Data = {
  /** Nothing once a customer has signed out and no address is chosen. */
  readonly shippingAddress: ShipAddress | undefined;
  readonly flags: {
    readonly featureWidgetsState: FeatureWidgetsState;
    readonly isSearchBarRedesignEnabled: boolean;
    readonly isOlvaLoyaltyAvailable: boolean;
  };
  readonly isAuthorized: boolean;
  /** Nothing while it is awaited, null when it couldn't start. */
  readonly widgetsInstanceId: string | null | undefined;
  readonly heroBannerAdsInstanceId: string | undefined;
  /** There is advertising for the head of the page. */
  readonly hasHeroBanner: boolean;
  /** The customer left the page at its top. */
  readonly isAtTop: boolean;
  /** It shows: see `fitHeroBanner`. */
  readonly isHeroBannerAvailable: boolean;
  /** Nothing while it is awaited, null when there are no lunches. */
  readonly comboLunchInstanceId: string | null | undefined;
  readonly restaurantsInstanceId: string | undefined;
  readonly storeScreenStatus: Status;
  readonly shelvesStatus: Status;
  readonly isStoreSelecting: boolean;
  readonly isScreenFocused: boolean;
  /** The customer has pulled the page, and it isn't renewed yet. */
  readonly isPulled: boolean;
  readonly analyticsParams: OpenedBy &
    RenderedStores & {readonly shopSelectionStartedStatus?: SelectionStart | undefined};
  readonly multisearchLabel: string;
  /** Of parts that load by themselves. */
  readonly refreshEffects: readonly Effects[];
  /** How many of those who may have a question for the customer had their turn in this visit. */
  readonly advisersHeard: number;
  readonly areAllAdvisersHeard: boolean;
};

export type State = {readonly type: 'READY'; readonly data: Data};
