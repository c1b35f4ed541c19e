import type {Campaign} from './campaigns';
import {userFeedback} from './ids';
import {msgs} from './messages';

/** What runs a campaign: its callers want no answer. */
export type UserFeedbackService = {readonly start: (campaign: Campaign) => void};

const own: UserFeedbackService = {
  start: ({id}) => {
    userFeedback.spawn().then(
      () => userFeedback.dispatch(msgs.start(id)),
      // Without a network nobody is asked.
      () => {},
    );
  },
};

let service = own;

/** Hands campaigns to another service; without one the app asks by itself. */
export const setupService = (other: UserFeedbackService = own): void => {
  service = other;
};
export const getService = (): UserFeedbackService => service;
