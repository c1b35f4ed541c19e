import type {Env, Handlers, Message, Update} from '@lmco/core-runtime';
import {makeUpdate} from '@lmco/core-runtime';
import type {Flags} from './common-state';
import type {State} from './state';

export type FeedbackEnv = Env<Flags>;
/** What a part of the state works with: the whole of it is only read. */
export type PartEnv = {readonly env: FeedbackEnv; readonly mainState: State};

/** The update of one part. Only the module itself sends its messages, so one that is unknown is a mistake in it. */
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
