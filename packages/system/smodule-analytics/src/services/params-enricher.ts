import {deprecatedAdditionalOrderPublicApi} from '@lmco/smodule-additional-order';

export const EAnalyticParamsEnricher = {MERGE: 'merge'} as const;
export type EAnalyticParamsEnricher = (typeof EAnalyticParamsEnricher)[keyof typeof EAnalyticParamsEnricher];

/** Gives what several events add to their data, as it is at the moment of the call. */
export const createParamsEnricher = (_services?: unknown) => (_kind: EAnalyticParamsEnricher) => ({
  isMerge: deprecatedAdditionalOrderPublicApi.getFlagAdditionalOrderFlow(),
});
