export type PermissionStatus = 'granted' | 'denied' | 'blocked' | 'unavailable';

export type PermissionGroup = 'location' | 'microphone' | 'idfa';

/** Both return a status for each permission in the group, or an empty list if the system has none for it. */
export type PermissionsPlatform = {
  readonly check: (group: PermissionGroup) => Promise<readonly PermissionStatus[]>;
  /** A customer who refuses in the system's dialog gets the status "denied", even if it was the last dialog. */
  readonly request: (group: PermissionGroup) => Promise<readonly PermissionStatus[]>;
};
