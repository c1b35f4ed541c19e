import {lateModule} from '@lmco/core-runtime';
import type {NoParams} from '@lmco/smodule-navigation';
import type {Msg} from './messages';
import type {B2BCorePublicState, State} from './state';

/** Stores whether the customer buys for themselves or for one of their companies. */
export const b2bCore = lateModule<Msg, B2BCorePublicState, undefined, State>('b2b-core', 'smodule');
export const {moduleId, uniqId, id: instanceModuleId} = b2bCore;

/** Id of the customer themselves in the list of payers. */
export const PERSONAL_ID = 0;

/** Storage key of the chosen company, which is restored at the next start. */
export const SELECTED_COMPANY_KEY = 'b2b-core/selected-company';

/** Several quick choices are saved to the order as one. */
export const DELAY_UPDATE_ORDER_MS = 50;

export const B2B_COMPANIES_SCREENS = {
  SELECT_MODAL: 'B2B_OR_PERSONAL_SELECT_MODAL',
  SELECT_MODAL_CHECKOUT: 'B2B_OR_PERSONAL_SELECT_MODAL_CHECKOUT',
} as const;

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [B2B_COMPANIES_SCREENS.SELECT_MODAL]: NoParams;
    readonly [B2B_COMPANIES_SCREENS.SELECT_MODAL_CHECKOUT]: NoParams;
  }
}

/** Where the customer opened the choice of the payer or the registration. */
export const SelectScenarioSource = {
  CHECKOUT: 'CHECKOUT',
  PROFILE_SWITCH: 'PROFILE_SWITCH',
  SHOPPING_FOR_BUSINESS_BUTTON: 'SHOPPING_FOR_BUSINESS_BUTTON',
  MAIN_PAGE: 'MAIN_PAGE',
  TAB_BAR: 'TAB_BAR',
  B2B_PROFILE_ADD_COMPANY_BUTTON: 'B2B_PROFILE_ADD_COMPANY_BUTTON',
} as const;
export type SelectScenarioSource = (typeof SelectScenarioSource)[keyof typeof SelectScenarioSource];

export const EventType = {
  /**
   * Another payer was chosen. Sent again when the order has the payer too: `getIsOrderPayerSavingFromEnv`
   * tells the two apart.
   */
  COMPANY_CHANGED: 'COMPANY_CHANGED',
  /** The customer's companies have loaded, even if there are none. */
  COMPANY_LOADED: 'COMPANY_LOADED',
} as const;
export type EventType = (typeof EventType)[keyof typeof EventType];

/** Whether the customer signs in for themselves or for business. */
export const AuthorizationType = {MYSELF: 'MYSELF', B2B: 'B2B'} as const;
export type AuthorizationType = (typeof AuthorizationType)[keyof typeof AuthorizationType];

/** Who an order is for. */
export const EPurposeOfOrder = {
  MYSELF: 'myself',
  BUSINESS: 'business',
  CONCRETE_COMPANY: 'concrete_company',
} as const;
export type EPurposeOfOrder = (typeof EPurposeOfOrder)[keyof typeof EPurposeOfOrder];
