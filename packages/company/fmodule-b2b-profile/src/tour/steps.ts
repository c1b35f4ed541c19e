import type {PictureSource} from '@lmco/dsgn-sstm';
import {EIllustrations} from '@lmco/dsgn-sstm';

/** The steps of the tour, in this order. */
export const EB2bProfileOnboarding = {
  INITIAL: 'INITIAL',
  PROFILE_SWITCH: 'PROFILE_SWITCH',
  BALANCE: 'BALANCE',
  DOCUMENTS: 'DOCUMENTS',
  PERSONAL_MANAGER: 'PERSONAL_MANAGER',
} as const;
export type StepName = keyof typeof EB2bProfileOnboarding;

const STEPS = Object.keys(EB2bProfileOnboarding) as StepName[];

export const ONBOARDING_POSITIONS: Readonly<Record<StepName, 'top' | 'bottom'>> = {
  INITIAL: 'bottom',
  PROFILE_SWITCH: 'bottom',
  BALANCE: 'bottom',
  DOCUMENTS: 'bottom',
  PERSONAL_MANAGER: 'top',
};

export const STEP_PICTURES: Readonly<Record<StepName, PictureSource>> = {
  INITIAL: EIllustrations.IllustrationMPhoneSuccess,
  PROFILE_SWITCH: EIllustrations.IllustrationMUpdate,
  BALANCE: EIllustrations.IllustrationZeroScreenCompany,
  DOCUMENTS: EIllustrations.IllustrationMSuccess,
  PERSONAL_MANAGER: EIllustrations.IllustrationMRating,
};

/** Returns the next step whose part of the profile is drawn. Without `step`, the first one. */
export const findNextStep = (
  step: StepName | null,
  isStepRendered: (step: StepName) => boolean,
): StepName | undefined => STEPS.slice(step ? STEPS.indexOf(step) + 1 : 0).find(isStepRendered);
