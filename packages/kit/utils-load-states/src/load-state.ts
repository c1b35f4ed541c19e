/** The phase that an instance is in, and what that phase needs. */
export type LoadState<Type extends string = string, Data = undefined> = [Data] extends [undefined]
  ? {readonly type: Type; readonly data?: undefined}
  : {readonly type: Type; readonly data: Data};

export type AnyLoadState = {readonly type: string; readonly data?: object};

/** The fields of both; the second ones win. */
export type Merged<A, B> = Omit<A, keyof B> & B;

type DataOf<State extends AnyLoadState> = NonNullable<State['data']>;

/** The same phase with some of its data changed. */
export const updateStateValues = <State extends AnyLoadState>(
  state: State,
  values: Partial<DataOf<State>> = {},
): State => ({...state, data: {...state.data, ...values}});

export const updateStateData = updateStateValues;
export const updateState = updateStateValues;

export const makeState = <const Type extends string, Data = undefined>(
  type: Type,
  data?: Data,
): LoadState<Type, Data> => (data === undefined ? {type} : {type, data}) as LoadState<Type, Data>;

export const mergeData = <A extends object, B extends object>(data: A | undefined, values: B): Merged<A, B> =>
  ({...data, ...values}) as unknown as Merged<A, B>;
