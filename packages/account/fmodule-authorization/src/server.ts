import * as z from '@lmco/core-schema';
import {endpoint} from '@lmco/smodule-http';

export const paths = {
  requestCode: () => endpoint`phone_confirmations`,
  /** Trades the code for a session. */
  checkCode: () => endpoint`sessions`,
};

export const RequestedCodeSchema = {
  key: 'RequestedCode',
  shape: z.object({
    codeLength: z.optional(z.number()),
    resendLimit: z.optional(z.number()),
  }),
};
export type RequestedCode = z.infer<typeof RequestedCodeSchema.shape>;

/** A refusal to send another code so soon says in the same way how long it lasts. */
export const readRefusedCode = (body: string): RequestedCode =>
  z.readJSON(RequestedCodeSchema.shape, body) ?? {};

export const OpenedSessionSchema = {
  key: 'OpenedSession',
  shape: z.object({
    session: z.object({accessToken: z.string().check(z.minLength(1, 'is empty'))}),
    /** The customer is new here. */
    registration: z.optional(z.boolean()),
  }),
};
export type OpenedSession = z.infer<typeof OpenedSessionSchema.shape>;
