import type {MapHandle, MapPaddings, MapPoint} from '@lmco/core-device';

type HandleHolder = {readonly current: MapHandle | null};

/** Moves any mounted map by its id, so that effects can do it too. */
export class DGisService {
  static readonly shared = new DGisService();

  readonly idToRef: Record<string, HandleHolder> = {};

  register(id: string, ref: HandleHolder): void {
    this.idToRef[id] = ref;
  }

  clear(id: string): void {
    delete this.idToRef[id];
  }

  moveToPoint(id: string, point: MapPoint, options?: {readonly scale?: number}): void {
    this.idToRef[id]?.current?.moveToPoint(point, options);
  }

  moveToPoints(id: string, points: readonly MapPoint[], options: MapPaddings = {}, zoom = 14): void {
    this.idToRef[id]?.current?.moveToPoints(points, options, zoom);
  }
}
