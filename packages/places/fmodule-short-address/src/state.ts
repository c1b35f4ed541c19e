import * as z from '@lmco/core-schema';
import type {ShipAddress} from '@lmco/core-utils';

const text = z.nullish(z.string());

export const shortAddressSchema = z.object({building: text, street: text});
export type ShortAddress = z.infer<typeof shortAddressSchema>;

export enum EStateType {
  Initial = 'ShortAddressInitial',
  Ready = 'ShortAddressReady',
}

export type Flags = {readonly shippingAddress: Partial<ShipAddress>};

type InitialState = {readonly type: EStateType.Initial; readonly data: Flags};
export type ReadyState = {
  readonly type: EStateType.Ready;
  readonly data: Flags & {readonly shortAddress: ShortAddress};
};
export type State = InitialState | ReadyState;

export const initialState = (data: Flags): InitialState => ({type: EStateType.Initial, data: {...data}});

export const readyState = (
  data: Flags,
  street: ShortAddress['street'],
  building: ShortAddress['building'],
): ReadyState => ({type: EStateType.Ready, data: {...data, shortAddress: {street, building}}});

export const makeReadyStateFromInitial = ({data}: State): ReadyState =>
  readyState(data, data.shippingAddress.street, data.shippingAddress.building);

export const isReadyState = (state: State): state is ReadyState => state.type === EStateType.Ready;
