import {makeNavigateEffect} from '@lmco/smodule-navigation';
import type {ChangePhoneParams} from './ids';
import {CHANGE_PHONE_NUMBER_SCREEN} from './ids';

/** Opens the screen where the customer changes the phone number that the courier of a placed order calls. */
export const openChangePhone = (params: ChangePhoneParams) =>
  makeNavigateEffect({name: CHANGE_PHONE_NUMBER_SCREEN, params});
