import type {EventBus} from '@lmco/core-utils';
import {withResolvers} from '@lmco/core-utils';
import type {CartEvents} from './events';

type Answer = {readonly requestId: number};
export type SuccessEvent = {
  [Type in keyof CartEvents]: CartEvents[Type] extends Answer & {readonly error: Error}
    ? never
    : CartEvents[Type] extends Answer
      ? Type
      : never;
}[keyof CartEvents];
export type FailureEvent = {
  [Type in keyof CartEvents]: CartEvents[Type] extends Answer & {readonly error: Error} ? Type : never;
}[keyof CartEvents];

/** Settles with the first event that has the request's number. */
export const awaitOutcome = <Type extends SuccessEvent>(
  eventBus: EventBus<CartEvents>,
  [success, failure]: readonly [Type, FailureEvent],
  requestId: number,
  startOperation: () => void,
): Promise<CartEvents[Type]> => {
  const {promise, resolve, reject} = withResolvers<CartEvents[Type]>();
  const subscriptions = [
    eventBus.subscribe(success, event => (event as Answer).requestId === requestId && resolve(event)),
    eventBus.subscribe(failure, event => event.requestId === requestId && reject(event.error)),
  ];
  // Called after subscribing, because a refusal may be reported before it returns.
  startOperation();
  return promise.finally(() => {
    for (const end of subscriptions) end();
  });
};
