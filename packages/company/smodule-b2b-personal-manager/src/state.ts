import type {PersonalManager} from './server';

export type State = {
  /** The company whose manager is known or being loaded. */
  readonly companyId: number | null;
  /** `undefined` until the response has arrived. */
  readonly data?: {readonly manager?: PersonalManager | undefined} | undefined;
  /** Whether the response was lost. */
  readonly hasFailed?: boolean;
};
