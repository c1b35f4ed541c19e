import type {Statistics} from './server';

export type Flags = {readonly orderNumber: string};

export type State = {
  readonly orderNumber: string;
  readonly statistics?: Statistics | undefined;
  /** The customer could join the bonus programme. */
  readonly canJoin: boolean;
};
