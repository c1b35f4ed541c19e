export type Position = {
  readonly latitude: number;
  readonly longitude: number;
  readonly accuracy: number | null;
};

export type PositionResult =
  | {readonly type: 'SUCCESS'; readonly data: Position}
  /** Neither satellites nor networks tell it, or not in time. */
  | {readonly type: 'POSITION_UNAVAILABLE'}
  /** The app may not know it. */
  | {readonly type: 'DECLINED'};

/** How the customer answered: "success" without being asked, "forbidden" when only the system's settings help. */
export type LocationAccess = 'success' | 'granted' | 'denied' | 'forbidden';

/** Never fails. It doesn't ask for the permission. */
export type ReadPosition = () => Promise<PositionResult>;

/** Whether the app may read the position. Nobody is asked. */
export type CheckAccess = () => Promise<boolean>;
