export const EStateType = {
  LoadingStores: 'LoadingStores',
  LoadingRetailers: 'LoadingRetailers',
  /** The pharmacy itself hands out orders. */
  StoresExists: 'StoresExists',
  /** Only other pharmacies do. */
  RetailersExists: 'RetailersExists',
  NoStores: 'NoStores',
} as const;

export type State = {readonly type: (typeof EStateType)[keyof typeof EStateType]};
