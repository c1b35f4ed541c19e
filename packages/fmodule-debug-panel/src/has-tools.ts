/**
 * Builds for developers and testers have the tools. A customer's build leaves their code out: wherever it is imported,
 * this condition stands written out, since the bundler only drops what it can see to be out of reach.
 */
export const HAS_TOOLS = __DEV__ || process.env.EXPO_PUBLIC_IS_STAGE === 'true';
