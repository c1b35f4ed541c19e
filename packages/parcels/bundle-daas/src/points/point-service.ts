import {BaseModule, sharedOf, untrack} from '@lmco/core-runtime';
import type {PointTarget} from '@lmco/smodule-daas-select-address';
import {DaasPoint} from './daas-point';

/** The two ends of the route that the customer is putting together. */
export class PointService extends BaseModule {
  static override readonly moduleName = 'daas-points';

  static get shared(): PointService {
    return sharedOf(PointService);
  }

  readonly from = new DaasPoint('from');
  readonly to = new DaasPoint('to');

  get(target: PointTarget): DaasPoint {
    return this[target];
  }

  isComplete(): boolean {
    return untrack(this.from.coords) !== null && untrack(this.to.coords) !== null;
  }

  /** Nothing is left of the route. */
  reset(): void {
    this.from.reset();
    this.to.reset();
  }
}
