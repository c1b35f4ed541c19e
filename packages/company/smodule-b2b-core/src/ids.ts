import {lateModule} from '@lmco/core-runtime';
import type {NoParams} from '@lmco/smodule-navigation';
import type {Msg} from './messages';
import type {B2BCorePublicState, State} from './state';

/** For whom the customer buys: for themselves, or for one of their companies. */
export const b2bCore = lateModule<Msg, B2BCorePublicState, undefined, State>('b2b-core', 'smodule');
export const {moduleId, uniqId, id: instanceModuleId} = b2bCore;

/** Stands for the customer themselves where a choice needs an id. */
export const PERSONAL_ID = 0;

/** The chosen company in the device's store: who opens the app again buys for the same. */
export const CHOICE_KEY = 'b2b-core/selected-company';

/** Quick choices are written to the order as one. */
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

/** From where a customer chooses for whom to buy, or adds a company. */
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
  /** Another payer was chosen. It comes once more when the order has it too: `getIsOrderPayerSavingFromEnv` tells which. */
  COMPANY_CHANGED: 'COMPANY_CHANGED',
  /** The customer's companies are known, also when there are none. */
  COMPANY_LOADED: 'COMPANY_LOADED',
} as const;
export type EventType = (typeof EventType)[keyof typeof EventType];

/** What the customer signs in for. */
export const AuthorizationType = {MYSELF: 'MYSELF', B2B: 'B2B'} as const;
export type AuthorizationType = (typeof AuthorizationType)[keyof typeof AuthorizationType];

/** For whom an order is. */
export const EPurposeOfOrder = {
  MYSELF: 'myself',
  BUSINESS: 'business',
  CONCRETE_COMPANY: 'concrete_company',
} as const;
export type EPurposeOfOrder = (typeof EPurposeOfOrder)[keyof typeof EPurposeOfOrder];
