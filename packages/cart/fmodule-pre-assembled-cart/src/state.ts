import type {ShipAddress} from '@lmco/core-utils';
import type {Store} from '@lmco/smodule-stores';
import type {ListItem} from './items';

/** What the list shows of its shop, and the goods. */
export type ListData = {
  readonly storeId: string;
  readonly retailerName: string;
  readonly retailerLogoImage: string | undefined;
  readonly retailerBackgroundColor: string | undefined;
  readonly listItems: readonly ListItem[];
};

type Common = {
  readonly store: Store | undefined;
  readonly shippingAddress: ShipAddress | undefined;
  readonly isCartServiceEnabled: boolean;
  /** A link waits for the store before it opens anything. */
  readonly isOpeningAwaited: boolean;
  /** Products that were told of already. */
  readonly renderedIds: readonly string[];
};

export type ListState = Common & {
  readonly type: 'READY' | 'ADDING_TO_CART' | 'ADD_TO_CART_SUCCESS';
  readonly data: ListData;
  /** For the older cart: what goes out after the answer that it waits for. */
  readonly rest?: readonly ListItem[];
  readonly hasRefusals?: boolean;
};

export type State = (Common & {readonly type: 'LOADING' | 'ERROR' | 'DISABLED'}) | ListState;
