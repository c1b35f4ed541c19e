import * as z from '@lmco/core-schema';
import {endpoint} from '@lmco/smodule-http';

export const chatSessionPath = () => endpoint`support/chat_sessions`;

export const ChatSessionHttpSchema = {
  key: 'SupportChatSession',
  shape: z.object({url: z.string(), authToken: z.nullish(z.string())}),
};
export type ChatSession = z.infer<typeof ChatSessionHttpSchema.shape>;

/** Messages that the chat page sends to the app. Newer versions of the page may send others. */
export const ChatEventSchema = z.object({type: z.enum(['close', 'sessionExpired', 'openRefunds'])});
