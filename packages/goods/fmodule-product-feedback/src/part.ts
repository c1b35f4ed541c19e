import type {Env, Handlers, Message, Update} from '@lmco/core-runtime';
import {makeUpdate} from '@lmco/core-runtime';
import type {Flags} from './common-state';
import type {State} from './state';

export type FeedbackEnv = Env<Flags>;
/** What the update of one part receives. It can read the whole state but changes only its own part. */
export type PartEnv = {readonly env: FeedbackEnv; readonly mainState: State};

/**
 * Creates the update function of one part. It throws on an unknown message, because only this module sends
 * them.
 */
export const makePartUpdate = <Part, Msg extends Message>(
  name: string,
  handlers: Handlers<Part, Msg, PartEnv>,
): ((msg: Msg, part: Part, env: PartEnv) => Update<Part>) => {
  const update = makeUpdate(handlers);
  return (msg, part, env) => {
    if (!Object.hasOwn(handlers, msg.type))
      throw new Error(`Unknown ProductFeedback/${name} message: ${JSON.stringify(msg)}`);
    return update(msg, part, env);
  };
};
