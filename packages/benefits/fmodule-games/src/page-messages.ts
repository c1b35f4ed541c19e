import * as z from '@lmco/core-schema';

/** The messages that a game may send to the app. */
const PageMessageSchema = z.union([
  /** The game has started and waits for its token. */
  z.object({type: z.literal('ready')}),
  z.object({type: z.literal('close')}),
  z.object({type: z.literal('openLink'), url: z.string()}),
]);
export type PageMessage = z.infer<typeof PageMessageSchema>;

export const parsePageMessage = (text: string): PageMessage | undefined =>
  z.readJSON(PageMessageSchema, text);

export const makeTokenMessage = (token: string): string => JSON.stringify({type: 'token', token});
