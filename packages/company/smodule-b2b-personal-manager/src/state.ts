import type {PersonalManager} from './server';

export type State = {
  /** For which company the manager is asked, or known. */
  readonly companyId: number | null;
  /** Nothing until the service has answered. */
  readonly data?: {readonly manager?: PersonalManager | undefined} | undefined;
  /** The answer didn't come. */
  readonly isLost?: boolean;
};
