export const EStateType = {
  LoadingStores: 'LoadingStores',
  LoadingRetailers: 'LoadingRetailers',
  /** The pharmacy itself offers pickup. */
  StoresExists: 'StoresExists',
  /** Only other pharmacies offer pickup. */
  RetailersExists: 'RetailersExists',
  NoStores: 'NoStores',
} as const;

export type State = {readonly type: (typeof EStateType)[keyof typeof EStateType]};
