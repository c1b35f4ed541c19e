import {cartBottomSheet} from './ids';
import type {VisibilityRequest} from './messages';
import {makeChangeSheetVisibilityInRoute, makeChangeTabbarVisibilityMsg} from './messages';

export const cartBottomSheetInstanceId = cartBottomSheet.id;

export const cartBottomSheetPublicApi = {
  /** For a screen that has something else at the bottom. */
  changeVisibility: (data: VisibilityRequest) => cartBottomSheet.send(makeChangeSheetVisibilityInRoute(data)),
  changeTabbarState: (isVisible: boolean, height: number) =>
    cartBottomSheet.send(makeChangeTabbarVisibilityMsg(isVisible, height)),
};

/** Whether the customer sees the cart button. */
export const getIsCartAvailable = (): boolean =>
  cartBottomSheet.find()?.state.get().data.isCartButtonVisible ?? false;
