import type {Point} from '@lmco/core-utils';
import type {Rubric, ServiceItem} from './server';

export type State = {
  readonly userPoint: Point;
  /** Centre of the search, which moves with the map. */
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
