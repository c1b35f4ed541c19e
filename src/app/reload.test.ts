import './first-features';
import './features';
import {listScreens} from '@lmco/smodule-navigation';
import {expect, it} from 'vitest';

/**
 * Screens that a reload closes, with the reason. Bottom sheets are always closed, and the screen below them
 * is opened again.
 */
const NOT_RESTORED = {
  'the app opens it by itself when it is needed': [
    'AwaitedScreen',
    'HomeTabs',
    'NEWBIES_PERSONALIZATION_SCREEN',
    'SOFT_UPDATE_APP_MODAL',
    'UPDATE_APP_SCREEN',
  ],
  'only phones have it': ['EMERGENCY_WEBVIEW_SCREEN', 'LANDING_DISPLAY_SCREEN'],
  'a sign-in starts again from the beginning': [
    'AUTH_BY_PHONE_SCREEN',
    'AuthorizationStack',
    'ESIA_WEB_VIEW_SCREEN',
    'ORU_ACCOUNT_SELECTION_SCREEN',
    'PHONE_CONFIRMATION_SCREEN',
    'PHONE_SMS_CONFIRMATION_SCREEN',
    'SMS_CONFIRMATION_SCREEN',
    'UPDATED_PHONE_INFO',
  ],
  'a step of an order or a payment, which continues from its first screen': [
    'BNPL_WEB_VIEW',
    'CheckoutProductList',
    'CheckoutScreen',
    'DAAS_CHECKOUT',
    'DAAS_MAP',
    'DAAS_NEW_CARD_ADDING',
    'DAAS_ONBOARDING',
    'DAAS_V2_CHECKOUT',
    'DAAS_V2_SELECT_POINT',
    'DEBT_CONFIRMATION_SCREEN',
    'DEBT_NEW_CARD_ADDING',
    'MODAL_BNPL_WAIT_FOR_PUSH',
    'NewCardAddingScreen',
    'NewCardCreationScreen',
    'PrereplacementsProductsList',
    'PrereplacementsSearchScreen',
    'SHIPPING_RATE_SELECT',
    'THANK_YOU_SCREEN',
    'TIPS_NEW_CARD_ADDING',
    'ThreeDSecureScreen',
  ],
  'a step of a form, or its result': [
    'ASSEMBLY_RATING_SCREEN',
    'B2B_EDM_CONNECT_CONNECTION_SUCCESS_SCREEN',
    'B2B_EDM_CONNECT_ERROR_SCREEN',
    'B2B_EDM_CONNECT_SEARCH_OPERATORS_SCREEN',
    'B2B_EDM_CONNECT_SEARCH_SUBDIVISIONS_SCREEN',
    'B2B_MAKE_DOCUMENTS_ORDER_ERROR_SCREEN',
    'B2B_MAKE_DOCUMENTS_ORDER_SUCCESS_SCREEN',
    'B2B_REGISTER_COMPANY_ACCESS_BY_DOCUMENTS_SCREEN',
    'B2B_REGISTER_COMPANY_ALREADY_EXIST_SCREEN',
    'B2B_REQUISITES_SCREEN',
    'COMMENT_RATING_SCREEN',
    'FINAL_RATING_SCREEN',
    'SHIPPING_RATING_SCREEN',
  ],
  'belongs to the screen below it, which is restored': [
    'ACCOUNT_ADDRESS_DETAILS_SCREEN',
    'B2B_EDM_STATUSES_MORE_INFO_SCREEN',
    'BugReporterScreen',
    'CART_STOCK_CHANGES_SCREEN',
    'CHANGE_COMMENT_SCREEN',
    'CHANGE_PHONE_NUMBER_SCREEN',
    'COMBO_FILTERS_SCREEN',
    'FAVORITES_FILTERS_SCREEN',
    'FAVORITES_OTHERS_SCREEN',
    'FLEXIBLE_ORDER_CANCELLATION_SCREEN',
    'FilterChecklistScreen',
    'FiltersScreen',
    'MapScreen',
    'OrderCancellationCommentScreen',
    'OrderCancellationReasonsScreen',
    'PICKUP_CITY_SELECT_MODAL',
    'PICKUP_STORES_MODAL_ZERP2',
    'PROMOCODES_SCREEN_NEW',
    'ProfileRemoveConfirmation',
    'PromoCodeCardsScreen',
    'RESTAURANTS_SELECTION_NOT_FOUND',
    'RESTAURANT_HOME_SECOND_LEVEL_SCREEN',
  ],
};

it('opens every screen again after a reload, except those with a reason', () => {
  const screens = listScreens();
  const restored = new Set(
    screens.flatMap(({name, address, isRestoredAfterReload}) =>
      address || isRestoredAfterReload ? name : [],
    ),
  );
  const closed = screens.filter(
    ({name, options}) => !restored.has(name) && options?.presentation !== 'transparentModal',
  );
  const message = 'Add `address` or `isRestoredAfterReload: true` to the screen, or a reason to NOT_RESTORED';
  expect([...new Set(closed.map(({name}) => name))].sort(), message).toEqual(
    Object.values(NOT_RESTORED).flat().sort(),
  );
});
