import type {Effects} from '@lmco/core-runtime';
import {none, singleModule, untrack} from '@lmco/core-runtime';

export type PublicState = {
  /** The customer adds products to an order that is already placed. */
  readonly isMergeFlow: boolean;
};

const additionalOrder = singleModule<never, PublicState>('additional-order', 'smodule');
export const smoduleAdditionalOrderModuleId = additionalOrder.id;

// Awaits its feature: smodule-additional-order itself. Until it runs nobody is adding to one.
export const deprecatedAdditionalOrderPublicApi = {
  getFlagAdditionalOrderFlow: (): boolean => {
    const handle = additionalOrder.find();
    return handle !== undefined && untrack(handle.state).isMergeFlow;
  },
};

export const publicAdditionalOrderApi = {
  ...deprecatedAdditionalOrderPublicApi,
  /** Says that what was added can still go into the order that is placed. */
  makeShowMergeAvailableNotification: (): Effects => none(),
};
