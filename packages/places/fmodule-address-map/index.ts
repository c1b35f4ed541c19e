export type {HousePicker, MapScreenParams, PickedHouse} from './src/ids';
export {MapScreenName} from './src/ids';
export type {AddressSuggestion} from './src/places/convert';
export {mapServerGeocoderToLocal, mapServerSuggestsToLocal} from './src/places/convert';
export type {PlacesHttpAnswer} from './src/places/server';
export {PlacesHttpSchema, toPlacesAnswer} from './src/places/server';
export {EKind} from './src/places/vocabulary';
