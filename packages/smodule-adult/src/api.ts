import type {MessageOf} from '@lmco/core-runtime';
import {m, singleModule} from '@lmco/core-runtime';

export type PublicState = {readonly isAgeConfirmed: boolean};

const msgs = m.messages({
  addSubscriber: m.payload<{readonly resultMsg: string; readonly moduleId: string}>(),
});

// Awaits its feature: the age gate. Until it runs nobody's age is confirmed.
const adult = singleModule<MessageOf<typeof msgs>, PublicState>('adult', 'smodule');
export const instanceModuleId = adult.id;

export const publicAdultApi = {
  addSubscriber: (resultMsg: string, moduleId: string) =>
    adult.send(msgs.addSubscriber({resultMsg, moduleId})),
};
