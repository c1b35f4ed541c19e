import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeDispatchEffect, none, pair} from '@lmco/core-runtime';
import {typedTrackEvent} from '@lmco/smodule-analytics';
import {makeMoveToEffect} from '@lmco/smodule-current-order';
import {makeCloseScreenEffect} from '@lmco/smodule-navigation';
import {makeSnackbarShowEffect} from '@lmco/smodule-snackbar';
import {handleSetCurrentAddressFromOrder, withCurrentAddress} from './current';
import {composeAddressDetailsString} from './details';
import {ADDRESS_DETAILS_SCREEN} from './ids';
import type {Msg, SaveRequest} from './messages';
import {makeChooseAddress, msgs} from './messages';
import type {AccountAddress} from './records';
import {
  addToList,
  getAccountAddressFromDTO,
  isBaseAddressMatch,
  toDeliveryAddress,
  updateAddressListItem,
} from './records';
import {requestTagDeletion} from './requests';
import type {AccountAddressAnswer} from './server';
import type {LoadedState, SavingState, State} from './state';
import {canAutoChooseNewAddress, EStateType, isOnCart, makeReadyState, updateReadyData} from './state';
import type {LinkingAction} from './tags';
import {findAndRemoveChangedTagFromTagList} from './tags';
import {t} from './texts';

const LINKING_MESSAGES = {link: 'linkSuccess', unlink: 'unlinkSuccess'} as const;

export const makeSuccessfulSnackbarEffect = (isNew: boolean, action: LinkingAction): Effects => {
  const saved = isNew ? 'newAddressSaved' : 'addressChangesSaved';
  return makeSnackbarShowEffect({
    text: t(`snackbarMessages.${action === 'no_changes' ? saved : LINKING_MESSAGES[action]}`),
  });
};

export const makeSuccessfulAnalyticEffect = (
  {data: {analyticsParams}}: State,
  action: LinkingAction,
  address: AccountAddress,
  tag: string | null,
): Effects =>
  action === 'no_changes'
    ? none()
    : typedTrackEvent({
        eventName: action === 'link' ? 'OlvaID Address Successfully Linked' : 'OlvaID Address Link Deleted',
        eventData: {
          source: analyticsParams.source ?? 'first_launch',
          addressFullTitle: address.fullAddress ?? '',
          addressSubtitle: composeAddressDetailsString(address),
          ...(tag === null ? {} : {tag}),
        },
      });

/** Closes the form, unless the customer has already left it. */
const closeForm = (): Effects => makeCloseScreenEffect(ADDRESS_DETAILS_SCREEN);

const chooseAddress = (address: AccountAddress, {id}: Pick<Env, 'id'>): Effects =>
  makeDispatchEffect<Msg>(makeChooseAddress(address), id);

type Handler = (state: LoadedState, address: AccountAddress, saved: SaveRequest, env: Env) => Update<State>;

export const handleSavingNewAddress: Handler = (
  state,
  address,
  {linkingAction, isAlreadyInOrder, wasChosen = isOnCart(state) || canAutoChooseNewAddress(state)},
  env,
) => {
  const ready = makeReadyState({...state.data, addressList: addToList(state.data.addressList, address)});
  const shouldChoose = !isAlreadyInOrder && wasChosen && !state.data.hasChosenSinceSaving;
  // The order already has this address.
  const [marked, notifyEffects] = isAlreadyInOrder
    ? handleSetCurrentAddressFromOrder(ready, env)
    : pair(ready, none());
  return pair(marked, [
    makeSuccessfulSnackbarEffect(true, linkingAction),
    makeSuccessfulAnalyticEffect(state, linkingAction, address, address.tagName),
    notifyEffects,
    shouldChoose ? chooseAddress(address, env) : none(),
  ]);
};

export const handleUpdatedExistingAddress: Handler = (
  state,
  address,
  {savingAddress, linkingAction},
  env,
) => {
  const {currentAddress, hasChosenSinceSaving, newChosenAddress} = state.data;
  const isChosen = currentAddress !== null && savingAddress.id === currentAddress.id;
  const hasMoved = isChosen && !isBaseAddressMatch(savingAddress, currentAddress);
  const listed = updateReadyData(state, {
    addressList: updateAddressListItem(state.data.addressList, savingAddress.id, address),
  });
  const {readyData, tagId} = findAndRemoveChangedTagFromTagList(listed.data, linkingAction);
  // If the house has changed, mark the address as chosen only after the order has moved there.
  const [saved, notifyEffects] =
    hasMoved && !hasChosenSinceSaving
      ? pair<State, Effects>({...listed, data: readyData} as SavingState, chooseAddress(address, env))
      : withCurrentAddress(makeReadyState(readyData), isChosen && !hasMoved ? address : currentAddress);
  return pair(saved, [
    notifyEffects,
    // Couriers read the apartment and entrance in the order, so update them there, unless it is moving elsewhere.
    isChosen && !hasMoved && !newChosenAddress
      ? makeMoveToEffect({address: toDeliveryAddress(address), resultMsg: msgs.DETAILS_MOVED.type})
      : none(),
    makeSuccessfulSnackbarEffect(false, linkingAction),
    makeSuccessfulAnalyticEffect(state, linkingAction, address, savingAddress.tagName),
    requestTagDeletion(tagId),
  ]);
};

export const handleAddressSaved = (
  state: LoadedState,
  result: AccountAddressAnswer,
  saved: SaveRequest,
  env: Env,
): Update<State> => {
  const isNew = saved.savingAddress.id === undefined;
  const handle = isNew ? handleSavingNewAddress : handleUpdatedExistingAddress;
  const [next, effects] = handle(state, getAccountAddressFromDTO(result.data), saved, env);
  // Close the form only if it still shows this address. The response may be late, or the customer may have
  // opened another one.
  const isInForm =
    state.type === EStateType.SAVING &&
    !saved.isAlreadyInOrder &&
    state.data.editingAddress?.id === saved.savingAddress.id;
  return pair(next, [isInForm ? closeForm() : none(), effects]);
};
