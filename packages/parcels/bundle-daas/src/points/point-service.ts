import {BaseModule, getSharedInstance, untrack} from '@lmco/core-runtime';
import type {PointTarget} from '@lmco/smodule-daas-select-address';
import {DaasPoint} from './daas-point';

/** The two points of the route that the customer is choosing. */
export class PointService extends BaseModule {
  static override readonly moduleName = 'daas-points';

  static get shared(): PointService {
    return getSharedInstance(PointService);
  }

  readonly from = new DaasPoint('from');
  readonly to = new DaasPoint('to');

  /** The points without their door details. */
  readonly pointSnapshots = this.createMemo(() =>
    [this.from, this.to].map(({coords, data, displayText}) => ({
      point: coords.get(),
      data: data.get(),
      displayText: displayText.get(),
    })),
  );

  get(target: PointTarget): DaasPoint {
    return this[target];
  }

  isComplete(): boolean {
    return untrack(this.from.coords) !== null && untrack(this.to.coords) !== null;
  }

  reset(): void {
    this.from.reset();
    this.to.reset();
  }
}
