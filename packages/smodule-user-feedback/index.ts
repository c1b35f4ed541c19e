import type {Effects} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';

export const ECampaign = {SHORT_HOME_RETAILER: 'SHORT_HOME_RETAILER'} as const;

type Campaign = {readonly id: (typeof ECampaign)[keyof typeof ECampaign]};

// Awaits its feature: smodule-user-feedback itself. Until it runs nobody is asked anything.
export const makeStartFeedbackEffect = (_campaign: Campaign): Effects => none();
