import {genModuleId, m, makeDispatchEffect} from '@lmco/core-runtime';

export type PublicState = {readonly isAgeConfirmed: boolean};

const msgs = m.messages({
  addSubscriber: m.payload<{readonly resultMsg: string; readonly moduleId: string}>(),
});

// Awaits its feature: the age gate. Until it runs nobody's age is confirmed.
export const instanceModuleId = genModuleId<unknown, PublicState>('adult', 'smodule');

export const publicAdultApi = {
  addSubscriber: (resultMsg: string, moduleId: string) =>
    makeDispatchEffect(msgs.addSubscriber({resultMsg, moduleId}), instanceModuleId),
};
