import type {Effects} from '@lmco/core-runtime';
import {representatives} from './ids';
import type {AssignRequest, ExitRequest, FetchRequest} from './messages';
import {msgs} from './messages';

const send = (message: Parameters<typeof representatives.send>[0]): Effects => [
  representatives.start(),
  representatives.send(message),
];

/** Each request sends its result to the caller, even after a failure. */
export const publicB2BRepresentativeApi = {
  resetState: (): Effects => representatives.send(msgs.RESET_STATE()),
  /** Loads the representatives, and tells the caller which role the customer has. */
  getRepresentative: (data: FetchRequest): Effects => send(msgs.FETCH_REPRESENTATIVES(data)),
  assignRepresentative: (data: AssignRequest): Effects => send(msgs.ASSIGN_REPRESENTATIVE(data)),
  exitRepresentative: (data: ExitRequest): Effects => send(msgs.EXIT_REPRESENTATIVE(data)),
};

export const spawnB2bRepresentativeModule = () => representatives.spawn();
