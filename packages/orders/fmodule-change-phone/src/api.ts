import {makeNavigateEffect} from '@lmco/smodule-navigation';
import type {ChangePhoneParams} from './ids';
import {CHANGE_PHONE_NUMBER_SCREEN} from './ids';

/** Lets the customer change whom the courier of a placed order calls. */
export const openChangePhone = (params: ChangePhoneParams) =>
  makeNavigateEffect({name: CHANGE_PHONE_NUMBER_SCREEN, params});
