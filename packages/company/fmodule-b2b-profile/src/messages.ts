import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import {msgs as profileMsgs} from '@lmco/fmodule-profile';

/** All that can be asked of any profile, and what only this one is asked. */
export const msgs = {
  ...profileMsgs,
  ...m.messages({
    tapCare: m.payload('void'),
    tapCloseDocuments: m.payload('void'),
    /** The customer looks at the profile. */
    profileShown: m.payload('void'),
  }),
};
export type Msg = MessageOf<typeof msgs>;
