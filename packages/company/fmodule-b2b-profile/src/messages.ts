import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import {msgs as profileMsgs} from '@lmco/fmodule-profile';

/** The messages of every profile, and those of the company's profile only. */
export const msgs = {
  ...profileMsgs,
  ...m.messages({
    tapCare: m.payload('void'),
    tapCloseDocuments: m.payload('void'),
    /** Sent each time the profile gets the focus. */
    profileShown: m.payload('void'),
  }),
};
export type Msg = MessageOf<typeof msgs>;
