import {deprecatedAdditionalOrderPublicApi} from '@lmco/smodule-additional-order';

export const EAnalyticParamsEnricher = {MERGE: 'merge'} as const;
export type EAnalyticParamsEnricher = (typeof EAnalyticParamsEnricher)[keyof typeof EAnalyticParamsEnricher];

/** Returns data that several events include, with its values at the time of the call. */
export const createParamsEnricher = (_services?: unknown) => (_kind: EAnalyticParamsEnricher) => ({
  isMerge: deprecatedAdditionalOrderPublicApi.getFlagAdditionalOrderFlow(),
});
