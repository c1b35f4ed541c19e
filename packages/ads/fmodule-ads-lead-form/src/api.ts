import type {Effects} from '@lmco/core-runtime';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import type {LeadFormFlags} from './ids';
import {ADS_LEAD_FORM} from './ids';

export const publicAdsLeadFormApi = {
  /** Opens the form of a poll. Each poll has its own screen. */
  makeOpenAdsLeadFormEffect: (flags: LeadFormFlags): Effects =>
    makeNavigateEffect({name: ADS_LEAD_FORM, key: `lead-form-${flags.pollUuid}`, params: {flags}}),
};
