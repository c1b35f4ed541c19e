import {Config} from '@lmco/core-config';
import type {Effect} from '@lmco/core-runtime';
import {answerType} from '@lmco/core-runtime';
import type {Point} from '@lmco/core-utils';
import type {AddressSuggestion, PlacesHttpAnswer} from '@lmco/fmodule-address-map';
import {mapServerGeocoderToLocal, PlacesHttpSchema, toPlacesAnswer} from '@lmco/fmodule-address-map';
import type {PointData} from '@lmco/smodule-daas-select-address';
import type {HttpAnswer} from '@lmco/smodule-http';
import {Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';

export type PlacesAnswer = PlacesHttpAnswer;
type Place = {readonly point: Point; readonly data: PointData};

/** The places API belongs to another company, so it must not get the customer's token. */
const placesServer = {host: Config.TWO_GIS_URL, schema: PlacesHttpSchema, ignoreAuth: true};

const toPlace = ({point, address, displayText}: AddressSuggestion): Place => {
  const {city, street, building} = address;
  return {point, data: {displayText, address: {city, street, building}}};
};

/** Requests the address at a point. The response arrives as the message "__placeFound". */
export const requestAddress = (moduleId: string, point: Point): Effect =>
  publicHttpApi.get({
    ...placesServer,
    path: Paths.geocode.geocode({apiKey: Config.TWO_GIS_API_KEY, point}),
    replacesPrevious: true,
    extra: point,
    invoker: {moduleId, resultMsg: answerType<HttpAnswer<PlacesAnswer, Point>>('__placeFound')},
  });

export const parsePlace = (answer: HttpAnswer<PlacesAnswer, Point>): Place | 'nothing' | 'failed' => {
  const read = readAnswer(answer);
  if (!read.ok) return 'failed';
  const {item} = mapServerGeocoderToLocal(toPlacesAnswer(read.success));
  // Keep the exact point that the customer has chosen, not the middle of the house.
  return item ? {...toPlace(item), point: answer.ok ? answer.success.extra : item.point} : 'nothing';
};
