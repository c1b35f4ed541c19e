import {BaseModule, getSharedInstance, untrack} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {createSchemaStorage, createStorageSignal} from '@lmco/core-storage';
import {isPointsEqual} from '@lmco/core-utils';
import {PointDataSchema, PointSchema} from '@lmco/smodule-daas-select-address';
import type {DaasPoint} from './daas-point';
import {RECENT_POINTS_KEY} from './keys';

const MAX_POINTS = 5;

const ItemsSchema = z
  .array(z.object({point: PointSchema, data: PointDataSchema}))
  .check(items => (items.length > MAX_POINTS ? 'too many points' : undefined));
export type RecentPoint = z.infer<typeof ItemsSchema>[number];

/** Recent pickup and delivery addresses, newest first. */
export class PointRepository extends BaseModule {
  static override readonly moduleName = 'daas-recent-points';

  static get shared(): PointRepository {
    return getSharedInstance(PointRepository);
  }

  readonly items = createStorageSignal<readonly RecentPoint[]>({
    storage: createSchemaStorage<readonly RecentPoint[]>({
      storageKey: RECENT_POINTS_KEY,
      schema: ItemsSchema,
    }),
    initialValue: [],
    scope: this.scope,
  });

  /** Saves a point after the stored ones are loaded, because loading would overwrite it. */
  readonly savePoint = async ({coords, data}: Pick<DaasPoint, 'coords' | 'data'>): Promise<void> => {
    const point = untrack(coords);
    const known = untrack(data);
    if (!point || !known) return;
    await this.items.initStorage();
    const others = untrack(this.items).filter(item => !isPointsEqual(item.point, point));
    this.items.set([{point, data: known}, ...others].slice(0, MAX_POINTS));
  };

  readonly clear = (): void => this.items.set([]);
}
