import * as z from '@lmco/core-schema';
import {endpoint} from '@lmco/smodule-http';

export const chatSessionPath = () => endpoint`support/chat_sessions`;

export const ChatSessionHttpSchema = {
  key: 'SupportChatSession',
  shape: z.object({url: z.string(), authToken: z.nullish(z.string())}),
};
export type ChatSession = z.infer<typeof ChatSessionHttpSchema.shape>;

/** What the chat's page tells the app. Others than these may come with a newer page. */
export const ChatEventSchema = z.object({type: z.enum(['close', 'sessionExpired', 'openRefunds'])});
