import * as z from '@lmco/core-schema';
import type {FastifyRequest} from 'fastify';
import type {
  AssignCallContextResponseSchema,
  CallContextResponseHttpSchema,
} from '../../packages/account/fmodule-support-contacts/src/call/server';
import type {ChatSessionHttpSchema} from '../../packages/account/fmodule-support-contacts/src/chat/server';
import {answerFor} from '../answer';
import {makeChatPage} from '../chat-page';
import type {Routes} from '../context';
import {read, refuseWithProblem, unauthorized} from '../errors';
import {stageOf} from '../world/placed-order';
import {createPlacedOrders} from '../world/placed-orders';
import {createSupportChats} from '../world/support-chat';

const assignedAnswer = answerFor<typeof AssignCallContextResponseSchema>();
const callAnswer = answerFor<typeof CallContextResponseHttpSchema>();
const sessionAnswer = answerFor<typeof ChatSessionHttpSchema>();

const messageSchema = z.object({
  id: z.string().check(z.minLength(1), z.maxLength(64)),
  text: z.string().check(z.minLength(1), z.maxLength(1000)),
});
const aboutQuery = z.object({shipment_number: z.optional(z.string()), scenario: z.optional(z.string())});

const callSchema = z.object({call_type: z.string(), call_context: z.string()});

/** Routes for the support chat, and for calls to the courier. */
export const routes: Routes = (app, context) => {
  const placed = context.store(createPlacedOrders);
  const requireShipmentOnItsWay = (request: FastifyRequest) => {
    const {number} = request.params as {number: string};
    const found = placed.current.findShipment(number, context.customer(request).id);
    // The courier can be called only while the order is on its way.
    if (!found || stageOf(found.shipment, context.now()) !== 'shipping')
      throw refuseWithProblem(409, 'call_not_possible', 'Звонок уже недоступен');
  };
  app.post('/post-ordering/shipments/:number/call_context', async request => {
    requireShipmentOnItsWay(request);
    read(callSchema, request.body);
    return assignedAnswer({});
  });
  app.get('/post-ordering/shipments/:number/call_context', async request => {
    requireShipmentOnItsWay(request);
    return callAnswer({data: {phone: '78005550142'}});
  });

  const chats = context.store(createSupportChats);
  const tokenOf = ({headers}: FastifyRequest) => headers['x-auth-chat-token'];

  const find = (request: FastifyRequest) => {
    const session = chats.current.find(tokenOf(request));
    if (!session) throw unauthorized();
    return session;
  };

  const chatResponseOf = ({chat: {id, messages}}: ReturnType<typeof find>) => ({talkId: id, messages});

  app.post('/support/chat_sessions', async request =>
    sessionAnswer({
      url: `${request.protocol}://${request.host}/support/chat`,
      authToken: chats.current.open(context.guestOrCustomer(request)),
    }),
  );

  app.get('/support/chat', async (request, reply) => {
    const token = tokenOf(request);
    // Only a token that the local service has issued is written into the page.
    const known = chats.current.find(token) ? String(token) : undefined;
    return reply.type('text/html; charset=utf-8').send(makeChatPage(known));
  });

  app.get('/support/chat/messages', async request => {
    const session = find(request);
    chats.current.startConversation(session, read(aboutQuery, request.query).shipment_number);
    return chatResponseOf(session);
  });

  app.post('/support/chat/messages', async request => {
    const session = find(request);
    const {id, text} = read(messageSchema, request.body);
    chats.current.addCustomerMessage(session, id, text);
    return chatResponseOf(session);
  });
};
