import type {Effects} from '@lmco/core-runtime';
import {onboarding} from './ids';
import type {Source} from './messages';
import {msgs} from './messages';

export const publicOnboardingApi = {
  /**
   * Called by a screen when the customer opens it. The bottom sheet opens if the server wants it and no other
   * one is open.
   */
  tryShowModal: (source: Source): Effects => [onboarding.start(), onboarding.send(msgs.tryShowModal(source))],
};
