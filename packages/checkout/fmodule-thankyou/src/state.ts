import type {Statistics} from './server';

export type Flags = {readonly orderNumber: string};

export type State = {
  readonly orderNumber: string;
  readonly statistics?: Statistics | undefined;
};
