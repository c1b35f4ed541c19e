import type {Campaign} from './campaigns';
import {userFeedback} from './ids';
import {msgs} from './messages';

/** Runs feedback campaigns. Callers don't wait for a result. */
export type UserFeedbackService = {readonly start: (campaign: Campaign) => void};

const own: UserFeedbackService = {
  start: ({id}) => {
    userFeedback.spawn().then(
      () => userFeedback.dispatch(msgs.start(id)),
      // If the code fails to load, the customer isn't asked.
      () => {},
    );
  },
};

let service = own;

/** Replaces the service that runs campaigns. Without an argument, the app asks the questions itself. */
export const setupService = (other: UserFeedbackService = own): void => {
  service = other;
};
export const getService = (): UserFeedbackService => service;
