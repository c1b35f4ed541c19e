import type {Effects, Env, Invoker} from '@lmco/core-runtime';
import {makeFunctionEffect, none} from '@lmco/core-runtime';
import type {SyncResult} from '@lmco/smodule-startup';
import {linkEffects} from './links/effects';
import {linkMsgs, returnToDeeplinks} from './links/messages';
import type {DeeplinkEventData, ParsedDeepLink} from './links/types';

export const DEEPLINK_EVENT_TYPE = 'deeplink';
export const STARTUP_EVENT_TYPE = 'startup';
export const APP_COORDINATE_EVENT_TYPE = 'app-coordinate';

/**
 * Raised after a sign-in. `invoker` receives the customer's data when it has been loaded, or what is known if
 * that fails.
 */
export type CoordinateRequest = {readonly invoker?: Invoker<SyncResult>};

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
  /**
   * Returns the effects with which this feature reacts to the event, or `none()` if the event isn't for it.
   */
  wakeUp(env: Env, event: AppEvent<Type>): Effects;
};

const handlers = new Map<EventType, EventHandler[]>();

/** Registers a handler for events. Features call this while they load. */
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
 * Registers a handler whose code loads when the first link of these kinds is opened. For links that don't
 * begin with their kind, pass a function that recognises them.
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
          ? returnToDeeplinks(
              linkEffects.loadHandler({load, link: data, resultMsg: linkMsgs.HANDLER_LOADED.type}),
            )
          : none(),
    },
    [DEEPLINK_EVENT_TYPE],
  );

const NO_HANDLERS: readonly EventHandler<never>[] = [];

/** Returns the handlers of an event, in the order of their registration. */
export const getEventHandlers = <const Type extends EventType>(type: Type): readonly EventHandler<Type>[] =>
  handlers.get(type) ?? NO_HANDLERS;

/**
 * Calls all handlers of an event, except for the first `skippedCount`. Return these effects from the update
 * function that raises the event.
 */
export const raiseEvent = <const Type extends EventType>(
  env: Env,
  type: Type,
  data: AppEvents[Type],
  skippedCount = 0,
): Effects =>
  getEventHandlers(type)
    .slice(skippedCount)
    .map(handler => {
      try {
        return handler.wakeUp(env, {type, data});
      } catch (error) {
        // An error in one feature must not stop the handlers of the others. Thrown in an effect, it still
        // reaches the error monitor.
        return makeFunctionEffect(() => {
          throw error;
        });
      }
    });
