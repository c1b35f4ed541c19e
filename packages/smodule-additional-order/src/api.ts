import {genModuleId, getSupervisor, untrack} from '@lmco/core-runtime';

export type PublicState = {
  /** The customer adds products to an order that is already placed. */
  readonly isMergeFlow: boolean;
};

export const smoduleAdditionalOrderModuleId = genModuleId<unknown, PublicState>(
  'additional-order',
  'smodule',
);

// Awaits its feature: additions to placed orders. Until it runs nobody is adding to one.
export const deprecatedAdditionalOrderPublicApi = {
  getFlagAdditionalOrderFlow: (): boolean => {
    const handle = getSupervisor().getModule<PublicState>(smoduleAdditionalOrderModuleId);
    return handle !== undefined && untrack(handle.state).isMergeFlow;
  },
};
