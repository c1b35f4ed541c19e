export const EFeatureOnboarding = {REDESIGN_WIDGETS: 'REDESIGN_WIDGETS'} as const;
export type FeatureOnboarding = (typeof EFeatureOnboarding)[keyof typeof EFeatureOnboarding];
