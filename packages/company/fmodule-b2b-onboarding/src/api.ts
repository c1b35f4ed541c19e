import type {Effects} from '@lmco/core-runtime';
import {onboarding} from './ids';
import type {Source} from './messages';
import {msgs} from './messages';

export const publicOnboardingApi = {
  /** For a page that the customer looks at: the question opens when it is due, and when no other window does. */
  tryShowModal: (source: Source): Effects => [onboarding.start(), onboarding.send(msgs.tryShowModal(source))],
};
