import {answerType, stateProvider, untrack} from '@lmco/core-runtime';
import type {Point, ShipAddress} from '@lmco/core-utils';
import type {HousePicker, MapScreenParams, PickedHouse} from '@lmco/fmodule-address-map';
import {EKind} from '@lmco/fmodule-address-map';
import {MapScreen} from '@lmco/fmodule-address-map/views';
import type {DAAS_V2_SELECT_POINT, PointData, PointTarget} from '@lmco/smodule-daas-select-address';
import {daas, daasMsgs, getFullAddress, getPlaceName, tMap} from '@lmco/smodule-daas-select-address';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {useMemo} from 'react';
import type {RecentPoint} from '../points/point-repository';
import {PointRepository} from '../points/point-repository';
import {PointService} from '../points/point-service';

export {tMap as t} from '@lmco/smodule-daas-select-address';

type Params = ScreenParams<typeof DAAS_V2_SELECT_POINT>;

const toShipAddress = ({lat, lon}: Point, data: PointData): ShipAddress => ({
  lat,
  lon,
  city: data.address?.city ?? '',
  street: data.address?.street || getPlaceName(data),
  building: data.address?.building ?? '',
});

const toSuggestion = ({point, data}: RecentPoint): HousePicker['places'][number] => {
  const fullTitle = getPlaceName(data);
  return {
    id: `${point.lat} ${point.lon}`,
    tags: [],
    tag: EKind.HOUSE,
    title: {text: fullTitle, bold: '', fullTitle},
    displayText: getFullAddress(data),
    searchText: '',
    subtitle: data.address?.city ?? '',
    point,
    address: toShipAddress(point, data),
  };
};

const getOppositeTarget = (target: PointTarget): PointTarget => (target === 'from' ? 'to' : 'from');

const getSelectedAddress = (target: PointTarget, isMapFlow: boolean): ShipAddress | undefined => {
  if (isMapFlow) {
    const address = daas.read(stateProvider)?.[target];
    return address && toShipAddress(address, address);
  }
  const point = PointService.shared.get(target);
  const [coords, data] = [untrack(point.coords), untrack(point.data)];
  return coords && data ? toShipAddress(coords, data) : undefined;
};

const getInvoker = (target: PointTarget, isMapFlow: boolean): HousePicker['invoker'] =>
  isMapFlow
    ? {moduleId: daas.id, resultMsg: target === 'from' ? daasMsgs.fromPicked.type : daasMsgs.toPicked.type}
    : {moduleId: PointService.shared.get(target).id, resultMsg: answerType<PickedHouse>('__picked')};

type PickerParams = MapScreenParams & {readonly picker: HousePicker};

const getPickerParams = (target: PointTarget, isMapFlow: boolean): PickerParams => ({
  shipAddress: getSelectedAddress(target, isMapFlow),
  picker: {
    direction: target,
    title: tMap(target === 'from' ? 'map.whereFrom' : 'map.whereTo'),
    submit: tMap(target === 'from' ? 'map.takeHere' : 'map.bringHere'),
    places: untrack(PointRepository.shared.items).map(toSuggestion),
    taken: getSelectedAddress(getOppositeTarget(target), isMapFlow),
    invoker: getInvoker(target, isMapFlow),
  },
});

/** Chooses the pickup or delivery address on the map of addresses, or from the recent ones. */
export const DaasSelectPointScreen = ({route, navigation}: ScreenProps<Params>) => {
  const {target, isMapFlow = false} = route.params;
  // The parameters stay the same while the page is open, even when the customer's choice is saved.
  const params = useMemo(() => {
    const {picker, ...others} = getPickerParams(target, isMapFlow);
    // In the map flow, the customer chooses both addresses on the same page.
    const other = isMapFlow ? getPickerParams(getOppositeTarget(target), true) : undefined;
    return {...others, picker: {...picker, other}};
  }, [target, isMapFlow]);
  const bound = useMemo(() => ({...route, params}), [route, params]);
  return <MapScreen route={bound} navigation={navigation} />;
};
