import type {Effects, Env, Invoker} from '@lmco/core-runtime';
import {makeFunctionEffect, none} from '@lmco/core-runtime';
import type {SyncResult} from '@lmco/smodule-startup';
import {linkEffects} from './links/effects';
import {answeredHere, linkMsgs} from './links/messages';
import type {DeeplinkEventData, ParsedDeepLink} from './links/types';

export const DEEPLINK_EVENT_TYPE = 'deeplink';
export const STARTUP_EVENT_TYPE = 'startup';
export const APP_COORDINATE_EVENT_TYPE = 'app-coordinate';

/** Whoever has the app coordinated may name where it wants to hear of the end. */
export type CoordinateRequest = {readonly invoker?: Invoker<SyncResult>};

/** What each event carries. */
export interface AppEvents {
  readonly [DEEPLINK_EVENT_TYPE]: DeeplinkEventData;
  readonly [STARTUP_EVENT_TYPE]: undefined;
  readonly [APP_COORDINATE_EVENT_TYPE]: CoordinateRequest;
}

export type EventType = keyof AppEvents;
export type AppEvent<Type extends EventType = EventType> = {
  readonly type: Type;
  readonly data: AppEvents[Type];
};
export type DeeplinkEvent = AppEvent<typeof DEEPLINK_EVENT_TYPE>;

export type EventHandler<Type extends EventType = EventType> = {
  /** Gives the work that the event asks of this feature, `none()` when the event isn't for it. */
  wakeUp(env: Env, event: AppEvent<Type>): Effects;
};

const handlers = new Map<EventType, EventHandler[]>();

/** Features call it while they load. */
export const regEventHandler = <const Type extends EventType>(
  handler: EventHandler<NoInfer<Type>>,
  eventTypes: readonly Type[],
): void => {
  for (const type of eventTypes) {
    const registered = handlers.get(type);
    if (registered) registered.push(handler);
    else handlers.set(type, [handler]);
  }
};

export type LinkHandler = EventHandler<typeof DEEPLINK_EVENT_TYPE>;

/**
 * For a handler that comes late: `load` imports it when the first link of these kinds is opened. Links that don't begin
 * with their kind are told by a function.
 */
export const regLinkLoader = (
  kinds: readonly string[] | ((link: ParsedDeepLink) => boolean),
  load: () => Promise<LinkHandler>,
): void =>
  regEventHandler(
    {
      wakeUp: (_env, {data}) =>
        (
          typeof kinds === 'function'
            ? kinds(data.deeplink)
            : kinds.includes(data.deeplink.pathFragments[0] ?? '')
        )
          ? answeredHere(linkEffects.loadHandler({load, link: data, resultMsg: linkMsgs.HANDLER_LOADED.type}))
          : none(),
    },
    [DEEPLINK_EVENT_TYPE],
  );

const NO_HANDLERS: readonly EventHandler<never>[] = [];

/** The handlers of an event, in the order of their registration. */
export const getEventHandlers = <const Type extends EventType>(type: Type): readonly EventHandler<Type>[] =>
  handlers.get(type) ?? NO_HANDLERS;

/** Wakes every handler of an event: whoever raises one returns these effects from its own update. */
export const raiseEvent = <const Type extends EventType>(
  env: Env,
  type: Type,
  data: AppEvents[Type],
): Effects =>
  getEventHandlers(type).map(handler => {
    try {
      return handler.wakeUp(env, {type, data});
    } catch (error) {
      // One feature's fault must not cost the customer the others. As an effect it still reaches the error monitor.
      return makeFunctionEffect(() => {
        throw error;
      });
    }
  });
