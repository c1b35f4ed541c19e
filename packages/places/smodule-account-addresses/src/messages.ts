import type {ShipLoss} from '@lmco/cart-service';
import type {MessageOf, Result} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {ShipAddress} from '@lmco/core-utils';
import type {ELossesType, LossesAnswer, OfferDifference} from '@lmco/smodule-address-losses';
import type {MoveAnswer} from '@lmco/smodule-current-order';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {NavigationRoute} from '@lmco/smodule-navigation';
import type {StoreDTO} from '@lmco/smodule-stores';
import type {AddressListParams} from './ids';
import type {AccountAddress, AddressDetails} from './records';
import type {
  AccountAddressAnswer,
  AccountAddressListAnswer,
  AddressTagAnswer,
  AddressTagsAnswer,
  DeliveryAvailabilityAnswer,
} from './server';
import type {AddressSubscriber, RetailerOfCart} from './state';
import type {LinkingAction} from './tags';

export type SaveRequest = {
  readonly savingAddress: AccountAddress;
  readonly linkingAction: LinkingAction;
  /** Whether the order already has this address, so that it only needs to be saved. */
  readonly isAlreadyInOrder: boolean;
  /**
   * Whether the order moves to the new address. If missing, this depends on the screen where it was added.
   */
  readonly wasChosen?: boolean;
};

type AddressPayload = {readonly address: AccountAddress};

export const msgs = m.messages({
  SELECTED_ACCOUNT_ADDRESS_KEY_LOADED: m.payload<StoredText>(),
  SET_CURRENT_ADDRESS_FROM_ORDER: m.payload<ShipAddress | null>(),
  AUTH_CHANGED: m.payload<boolean>(),
  ADD_SUBSCRIBER: m.payload<AddressSubscriber>(),

  LOAD_LIST: m.payload('void'),
  LIST_LOADED: m.payload<HttpAnswer<AccountAddressListAnswer, number>>(),
  TAGS_LOADED: m.payload<HttpAnswer<AddressTagsAnswer>>(),
  CHECK_DELIVERY: m.payload<RetailerOfCart>(),
  DELIVERY_CHECKED: m.payload<HttpAnswer<DeliveryAvailabilityAnswer, {readonly retailerSlug: string}>>(),
  LIST_OPENED: m.payload<AddressListParams>(),
  SET_ENTRY_POINT_NAVIGATION_ROUTE: m.payload<{readonly routes: readonly NavigationRoute[]}>(),

  /** The customer has chosen this address for the order. */
  CHOOSE_ADDRESS: m.payload<AccountAddress>(),
  CHANGE_ADDRESS: m.payload<AccountAddress>(),
  ORDER_MOVED: m.payload<MoveAnswer>(),
  /** Result of updating the apartment in the order. */
  DETAILS_MOVED: m.payload<MoveAnswer>(),

  CHECK_LOSSES: m.payload<
    AddressPayload & {readonly lost: readonly ShipLoss[]; readonly retailerIds: readonly string[]}
  >(),
  /** The losses couldn't be checked. */
  LOSSES_FAILED: m.payload<AddressPayload>(),
  STORES_RECEIVED: m.payload<Result<readonly StoreDTO[]>>(),
  OFFERS_DIFFERENCE_RECEIVED: m.payload<HttpAnswer<readonly OfferDifference[], AddressPayload>>(),
  CHECK_LOSSES_ON_CHECKOUT: m.payload<
    AddressPayload & {readonly retailerId: string | number; readonly lossesType?: ELossesType}
  >(),
  CONFIRM_LOSE_STORE: m.payload('void'),
  CANCEL_LOSE_STORE: m.payload('void'),

  DELETE_ADDRESS: m.payload<string>(),
  DELETE_ADDRESS_CONFIRMED: m.payload<string>(),
  ADDRESS_DELETED: m.payload<HttpAnswer<unknown, string>>(),

  ADD_ADDRESS: m.payload('void'),
  EDIT_ADDRESS: m.payload<AccountAddress>(),
  /** Opens the map to change the house of the address in the form. */
  CHANGE_HOUSE: m.payload('void'),
  HOUSE_CHOSEN: m.payload<ShipAddress>(),
  CHOOSE_TAG: m.payload<string | null>(),
  SET_GLOBAL: m.payload<boolean>(),
  /** Opens the page that explains shared addresses. */
  howSharingWorksPressed: m.payload<string>(),
  SAVE_ADDRESS: m.payload<{readonly details: AddressDetails; readonly isVoiceEnter: boolean}>(),
  MOVE_AGREED: m.payload<LossesAnswer>(),
  ADDRESS_SAVED: m.payload<HttpAnswer<AccountAddressAnswer, SaveRequest>>(),
  REMEMBER_ADDRESS: m.payload<ShipAddress>(),

  CREATE_TAG: m.payload<string>(),
  TAG_CREATED: m.payload<HttpAnswer<AddressTagAnswer>>(),
  ASK_TO_DELETE_TAG: m.payload<string>(),
  DELETE_TAG_CANCELLED: m.payload('void'),
  DELETE_TAG_CONFIRMED: m.payload('void'),
  TAG_DELETED: m.payload<HttpAnswer<unknown, string>>(),
});
export type Msg = MessageOf<typeof msgs>;
export const Msgs = {
  SELECTED_ACCOUNT_ADDRESS_KEY_LOADED: msgs.SELECTED_ACCOUNT_ADDRESS_KEY_LOADED.type,
  SET_CURRENT_ADDRESS_FROM_ORDER: msgs.SET_CURRENT_ADDRESS_FROM_ORDER.type,
} as const;

export const makeChooseAddress = msgs.CHOOSE_ADDRESS;
export const makeChangeAddress = msgs.CHANGE_ADDRESS;
export const makeDeleteAddress = msgs.DELETE_ADDRESS;
export const makeDeleteAddressConfirmed = msgs.DELETE_ADDRESS_CONFIRMED;
export const makeConfirmLoseStore = msgs.CONFIRM_LOSE_STORE;
export const makeCancelLoseStore = msgs.CANCEL_LOSE_STORE;
export const makeSetEntryPointNavigationRoute = msgs.SET_ENTRY_POINT_NAVIGATION_ROUTE;
