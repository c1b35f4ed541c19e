export {CheckoutDraft, makeSharedDaasV2} from './src/checkout/draft';
export {DaasPath} from './src/path/daas-path';
export type {Slot} from './src/path/path-states';
export {DaasPoint} from './src/points/daas-point';
export {PointRepository} from './src/points/point-repository';
export {PointService} from './src/points/point-service';
