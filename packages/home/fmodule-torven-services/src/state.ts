import type {Point} from '@lmco/core-utils';
import type {Rubric, ServiceItem} from './server';

export type State = {
  readonly userPoint: Point;
  /** Around which places are looked for: the map moves it. */
  readonly currentPoint: Point;
  readonly isLoading: boolean;
  readonly isListEmpty: boolean;
  readonly isFailed?: boolean;
  readonly items: readonly ServiceItem[];
  readonly contextRubrics: readonly Rubric[];
  readonly selectedRubrics: ReadonlySet<string>;
  readonly requestId: string;
  readonly selectedServiceItem: ServiceItem | null;
};
