export {EDGisMarker as EMarker} from '@lmco/utils-map';
export {
  createDGisDeliveryMapEffects,
  createDGisDeliveryMapModelFactory,
} from './src/model';
export {createDGisDeliveryMapModule} from './src/module';
export {createDGisDeliveryMapHandler, createDGisDeliveryMapRepository} from './src/repository';
export {GetCourierLocationResponseSchema} from './src/server';
export {DEFAULT_TTL, EDGisDeliveryMapState} from './src/state';
